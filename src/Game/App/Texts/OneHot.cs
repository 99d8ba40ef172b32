namespace NLP;

/// <summary>How often each character of the vocabulary occurs in a text.</summary>
public struct OneHot
{
    public int[] v;
}
