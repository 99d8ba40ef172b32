using System.Text;
using Scripting;

namespace ContentBuilder.Templates;

/// <summary>The texts of the game by language, "id=text" a line. The first language is Chinese, as the program's own texts are.</summary>
public sealed class Texts
{
    public const string FirstLanguage = "zh";

    private readonly Dictionary<string, Dictionary<string, string>> languages = [];
    private readonly Mistakes mistakes;

    public Texts(Sources sources, Mistakes mistakes)
    {
        this.mistakes = mistakes;
        foreach ((string language, string file) in sources.Find("texts", ".txt")) languages[language] = Read(file, language);
        Dictionary<string, string> first = First;
        foreach ((string language, Dictionary<string, string> texts) in languages)
            foreach (string id in first.Keys.Except(texts.Keys)) mistakes.Add($"texts/{language}.txt", $"the text {id} is missing");
    }

    public IReadOnlyDictionary<string, Dictionary<string, string>> Languages => languages;

    public Dictionary<string, string> First => languages.GetValueOrDefault(FirstLanguage) ?? [];

    /// <summary>Labels know a text by a number, from which its name follows for ever.</summary>
    public static long KeyOf(string id)
    {
        if (long.TryParse(id, out long number)) return number;
        ulong sum = 14695981039346656037;
        foreach (char letter in id) sum = (sum ^ letter) * 1099511628211;
        return (long)(sum >> 12);
    }

    /// <summary>A script module that gives each text by its name and by its number.</summary>
    public string AsScript(string language)
    {
        var script = new StringBuilder("return {\n");
        foreach ((string id, string text) in languages[language].OrderBy(text => text.Key, StringComparer.Ordinal))
        {
            string words = LuaRuntime.Quote(text);
            script.Append($"[{KeyOf(id)}]={words},\n");
            if (!long.TryParse(id, out _)) script.Append($"[\"{id}\"]={words},\n");
        }
        return script.Append("}\n").ToString();
    }

    public string Find(string id, string place)
    {
        if (First.TryGetValue(id, out string? text)) return text;
        mistakes.Add(place, $"there is no text {id}");
        return id;
    }

    private Dictionary<string, string> Read(string file, string language)
    {
        var texts = new Dictionary<string, string>();
        foreach (string line in File.ReadAllLines(file))
        {
            if (line == "" || line[0] == '#') continue;
            int end = line.IndexOf('=');
            if (end < 1 || !texts.TryAdd(line[..end].Trim(), line[(end + 1)..].Replace("\\n", "\n"))) mistakes.Add($"texts/{language}.txt", $"\"{line}\" is no new id=text");
        }
        return texts;
    }
}
