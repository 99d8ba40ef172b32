namespace NLP;

/// <summary>Compares texts by their characters, the rare ones weighing more.</summary>
public sealed class TfidfVectorizer
{
    private readonly CountVectorizer counter = new();

    public readonly List<Vector> lstTfIdf = [];

    public List<OneHot> lstOneHot => counter.lstOneHot;
    public List<char> lstWordKey => counter.lstWordKey;
    public Dictionary<char, int> dicBag => counter.dicBag;

    public List<Vector> fit_transform(string[] texts)
    {
        counter.fit_transform(texts);
        var rarity = new float[lstWordKey.Count];
        for (var i = 0; i < rarity.Length; i++)
            rarity[i] = (float)Math.Log2((double)texts.Length / (1 + lstOneHot.Count(text => text.v[i] > 0)));
        lstTfIdf.Clear();
        lstTfIdf.AddRange(texts.Zip(lstOneHot, (text, counts) => new Vector
        {
            v = [.. counts.v.Zip(rarity, (count, weight) => count > 0 ? weight * count / text.Length : 0)],
        }));
        return lstTfIdf;
    }

    public float fit(string[] texts) => CountVectorizer.Best(fit_transform(texts), static (a, b) => VectorCos.Cos(a.v, b.v));
}
