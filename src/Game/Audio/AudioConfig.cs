/// <summary>A sound that the program plays by its id.</summary>
public class AudioConfig : Config
{
    public readonly string path = "";
}
