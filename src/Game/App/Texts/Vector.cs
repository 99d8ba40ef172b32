namespace NLP;

/// <summary>The weight of each character of the vocabulary in a text.</summary>
public struct Vector
{
    public float[] v;
}
