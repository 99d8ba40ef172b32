namespace ContentBuilder.Shapes;

/// <summary>What a part is made of: the quarter of the grain picture that it shows.</summary>
public enum Grain
{
    Wood, Clay, Cloth, Paper,
}
