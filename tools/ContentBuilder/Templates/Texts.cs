using System.Text;
using Scripting;

namespace ContentBuilder.Templates;

/// <summary>The texts of the game by language, "id=text" a line. The first language is Chinese, as the program's own texts are.</summary>
public sealed class Texts
{
    public const string FirstLanguage = "zh";

    private readonly Dictionary<string, Dictionary<string, string>> languages = [];
    private readonly Mistakes mistakes;
    private readonly bool isFirstLost;

    public Texts(Sources sources, Mistakes mistakes)
    {
        this.mistakes = mistakes;
        foreach ((var language, var file) in sources.Find("texts", ".txt")) languages[language] = Read(file, language);
        isFirstLost = First.Count == 0 && languages.Values.Any(texts => texts.Count > 0);
        if (isFirstLost) mistakes.Add($"texts/{FirstLanguage}.txt", "all texts are missing");
        var ids = languages.Values.SelectMany(texts => texts.Keys).ToHashSet();
        foreach ((var language, var texts) in languages)
            foreach (var id in ids.Except(isFirstLost && language == FirstLanguage ? ids : texts.Keys)) mistakes.Add($"texts/{language}.txt", $"the text {id} is missing");
    }

    public IReadOnlyDictionary<string, Dictionary<string, string>> Languages => languages;

    public Dictionary<string, string> First => languages.GetValueOrDefault(FirstLanguage) ?? [];

    /// <summary>Labels know a text by a number, from which its name follows for ever.</summary>
    public static long KeyOf(string id)
    {
        if (long.TryParse(id, out var number)) return number;
        var sum = 14695981039346656037;
        foreach (var letter in id) sum = (sum ^ letter) * 1099511628211;
        return (long)(sum >> 12);
    }

    /// <summary>A script module that gives each text by its name and by its number.</summary>
    public string AsScript(string language)
    {
        var script = new StringBuilder("return {\n");
        foreach ((var id, var text) in languages[language].OrderBy(text => text.Key, StringComparer.Ordinal))
        {
            var words = LuaRuntime.Quote(text);
            script.Append($"[{KeyOf(id)}]={words},\n");
            if (!long.TryParse(id, out _)) script.Append($"[\"{id}\"]={words},\n");
        }
        return script.Append("}\n").ToString();
    }

    public string Find(string id, string place)
    {
        if (First.TryGetValue(id, out var text)) return text;
        if (!isFirstLost) mistakes.Add(place, $"there is no text {id} in texts/{FirstLanguage}.txt");
        return id;
    }

    private Dictionary<string, string> Read(string file, string language)
    {
        var texts = new Dictionary<string, string>();
        foreach (var line in mistakes.ReadText(file).Split(["\r\n", "\n", "\r"], StringSplitOptions.None))
        {
            if (line == "" || line[0] == '#') continue;
            var end = line.IndexOf('=');
            if (end < 1 || !texts.TryAdd(line[..end].Trim(), line[(end + 1)..].Replace("\\n", "\n"))) mistakes.Add($"texts/{language}.txt", $"\"{line}\" is no new id=text");
        }
        return texts;
    }
}
