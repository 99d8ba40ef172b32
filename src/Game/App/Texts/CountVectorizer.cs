namespace NLP;

/// <summary>Compares texts by the characters that they are made of.</summary>
public sealed class CountVectorizer
{
    private const float NothingToCompare = -2;

    public readonly List<OneHot> lstOneHot = [];
    public readonly List<char> lstWordKey = [];
    public readonly Dictionary<char, int> dicBag = [];

    public List<OneHot> fit_transform(string[] texts)
    {
        dicBag.Clear();
        foreach (var character in texts.SelectMany(static text => text)) dicBag[character] = dicBag.GetValueOrDefault(character) + 1;
        lstWordKey.Clear();
        lstWordKey.AddRange(dicBag.Keys.Order());
        lstOneHot.Clear();
        lstOneHot.AddRange(texts.Select(Count));
        return lstOneHot;
    }

    /// <summary>The likeness of the last text to the most similar of the others.</summary>
    public float fit(string[] texts) => Best(fit_transform(texts), static (a, b) => VectorCos.Cos(a.v, b.v));

    internal static float Best<T>(List<T> texts, Func<T, T, float> compare) =>
        texts.Count < 2 ? NothingToCompare : texts.SkipLast(1).Max(earlier => compare(texts[^1], earlier));

    private OneHot Count(string text)
    {
        var counts = new int[lstWordKey.Count];
        foreach (var character in text) counts[lstWordKey.BinarySearch(character)]++;
        return new() { v = counts };
    }
}
