/*
 * Collects helpers that keep no state of their own. The longest path is the signature: GetSign
 * sorts the parameters with KeyOrder, Sign joins them to one text and MD5 digests it;
 * GetSignNotOrder leaves out the sorting. Failures are told in different ways, by an exception, an
 * empty string or null, so look at the method before relying on its result.
 */
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace VantaSpace;

/// <summary>Digests, signed request parameters, times, the network and paths.</summary>
public static partial class VantaUtils
{
    public enum ADDRESSFAM { IPv4 = 0, IPv6 = 1 }

    public static string MD5(string content) => Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(content)));

    public static string GetMD5HashFromFile(string fileName, bool toUpper = false)
    {
        try
        {
            using var file = File.OpenRead(fileName);
            var hash = System.Security.Cryptography.MD5.HashData(file);
            return toUpper ? Convert.ToHexString(hash) : Convert.ToHexStringLower(hash);
        }
        catch (Exception e)
        {
            throw new IOException("GetMD5HashFromFile() fail,error:" + e.Message, e);
        }
    }

    /// <summary>
    /// The argument is the path of a file, not the text to digest. An empty result means that the
    /// file could not be read, where GetMD5HashFromFile throws an IOException instead.
    /// </summary>
    public static string GetSHA1(string s)
    {
        try
        {
            using var file = File.OpenRead(s);
            return Convert.ToHexStringLower(SHA1.HashData(file));
        }
        catch (Exception e)
        {
            GameConsole.Info(e.Message);
            return "";
        }
    }

    /// <summary>Missing fill signs at the end are added.</summary>
    public static string Base64Decode(string? value)
    {
        if (string.IsNullOrEmpty(value)) return "";
        try
        {
            // Rounds the length up to a multiple of four: 6 characters give (6 + 3) / 4 * 4 = 8
            // and so two signs, 8 stay 8. With 5 characters three signs are added, which is no
            // valid form, and the result is empty.
            return Encoding.UTF8.GetString(Convert.FromBase64String(value.PadRight((value.Length + 3) / 4 * 4, '=')));
        }
        catch (FormatException e)
        {
            GameConsole.Error(e.Message);
            return "";
        }
    }

    public static string GetRequestURL(string url, IDictionary<string, object>? param) =>
        param is null or { Count: 0 } ? url : url + "?" + string.Join('&', param.Select(p => $"{p.Key}={p.Value}"));

    /// <summary>The MD5 of all parameters in the order of their keys, with the key that only both sides know behind them.</summary>
    public static string? GetSign(IDictionary<string, object>? param, string? signMd5) =>
        param is null or { Count: 0 } ? null : Sign(DictionaryOrder(param).Select(p => (p.Key, p.Value?.ToString())), signMd5);

    /// <summary>
    /// Takes the entries as the dictionary yields them, so the caller answers for their order.
    /// Without parameters the result is null, not the digest of the key alone.
    /// </summary>
    public static string? GetSignNotOrder(IDictionary<string, string>? param, string? signMd5) =>
        param is null or { Count: 0 } ? null : Sign(param.Select(p => (p.Key, (string?)p.Value)), signMd5);

    public static IOrderedEnumerable<KeyValuePair<string, object>> DictionaryOrder(IDictionary<string, object> dic) => dic.OrderBy(p => p.Key, new KeyOrder());

    /// <summary>
    /// Builds a new dictionary without the entries whose text is null, empty or blank; the given
    /// one stays as it is.
    /// </summary>
    public static Dictionary<string, object> DeleteEmpty(IDictionary<string, object> param) =>
        param.Where(p => !string.IsNullOrWhiteSpace(p.Value?.ToString())).ToDictionary();

    /// <summary>Spreads the hosts of a list of addresses over their entries. Changes what it is given.</summary>
    public static Dictionary<string, object> ParseUrls(IDictionary<string, object> data)
    {
        var result = new Dictionary<string, object>();
        foreach (var entry in (IEnumerable<object>)data["urls"])
        {
            // An entry without a host is left out with all its addresses. From host "h", a "/x"
            // and b "/y" come a = "h/x" and b = "h/y"; the host is taken out first so that it
            // isn't treated as an address.
            if (entry is not IDictionary<string, object> urls || !urls.Remove("host", out var host)) continue;
            foreach (var (key, value) in urls) result.Add(key, $"{host}{value}");
        }
        data.Remove("urls");
        // The raw list is gone by now and isn't copied. Add throws for a key that is already
        // there, so keys must be unique across all entries and the rest.
        foreach (var (key, value) in data) result.Add(key, value);
        return result;
    }

    /// <summary>
    /// A missing key is logged; a key with a null value gives the same empty string without a log
    /// entry.
    /// </summary>
    public static string GetValueFromDic(IDictionary<string, object> dic, string key) =>
        dic.TryGetValue(key, out var value) ? value?.ToString() ?? "" : Missing(key);

    public static string GetValueFromDic(IDictionary<string, string> dic, string key) => dic.TryGetValue(key, out var value) ? value : Missing(key);

    public static object SafetyGetDictValue(IDictionary<string, object>? dict, string? key) =>
        !string.IsNullOrEmpty(key) && dict is not null && dict.TryGetValue(key, out var value) && value is not null ? value : "";

    /// <summary>Milliseconds since 1970.</summary>
    public static long GetTimestamp() => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
    public static long GetTimestampWithSeconds() => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    public static bool IsNetValide() => Application.Network != NetworkReach.None;
    public static NetworkReach GetNetType() => Application.Network;

    public static string GetMacAddress()
    {
        try
        {
            var address = NetworkInterface.GetAllNetworkInterfaces().Select(i => i.GetPhysicalAddress().GetAddressBytes()).FirstOrDefault(a => a.Length > 0);
            return address is null ? "" : string.Join(':', address.Select(b => b.ToString("X2")));
        }
        catch (NetworkInformationException e)
        {
            GameConsole.Info(e.Message);
            return "";
        }
    }

    /// <summary>The last address of this family.</summary>
    public static string? GetIP(ADDRESSFAM Addfam)
    {
        // Null means that the system has no IPv6, an empty string that no interface has an address
        // of the family.
        if (Addfam == ADDRESSFAM.IPv6 && !Socket.OSSupportsIPv6) return null;
        var family = Addfam == ADDRESSFAM.IPv6 ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork;
        return NetworkInterface.GetAllNetworkInterfaces()
            .SelectMany(i => i.GetIPProperties().UnicastAddresses)
            .LastOrDefault(a => a.Address.AddressFamily == family)?.Address.ToString() ?? "";
    }

    /// <summary>The form only; the check digit is not computed.</summary>
    public static bool checkIdCard(string card) => IdCard().IsMatch(card);

    public static List<T> FindAllInputField<T>(Component component) where T : class => [.. component.Node.GetAll<T>(Reach.Below)];

    public static TextField? GetFocusInput(IList<TextField> inputs) => inputs.FirstOrDefault(i => i.IsFocused);

    /// <summary>To the next field, from the last one to the first.</summary>
    public static void SwitchFocus(IList<TextField> inputs)
    {
        if (inputs.Count == 0) return;
        var focused = GetFocusInput(inputs);
        // With three fields and the focus on the last, (2 + 1) % 3 = 0 leads back to the first;
        // without a focus it starts there as well.
        var next = focused == null ? 0 : (inputs.IndexOf(focused) + 1) % inputs.Count;
        if (EventSystem.Current is { } events) events.Select(inputs[next].Node);
        inputs[next].OnSubmit(new());
    }

    public static void ClearInputFeilds(IList<TextField> inputs)
    {
        foreach (var input in inputs) input.Text = "";
    }

    public static bool isIn(string[] all, string dest) => all.Contains(dest);

    public static void checkNotNullParameter(object? value, string? paramName = null) => ArgumentNullException.ThrowIfNull(value, paramName);

    public static bool IsNull(string? value) => string.IsNullOrEmpty(value);

    public static bool IsWebAddress(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";

    public static string GetPathChar() => Path.DirectorySeparatorChar.ToString();

    /// <summary>
    /// Takes one separator off the first part and puts the others in as they are. Unlike with
    /// Path.Combine, a later part that begins with a separator doesn't discard those before it.
    /// </summary>
    public static string Join(string firstPath, params string[] pathList)
    {
        var separator = Path.DirectorySeparatorChar;
        var first = firstPath.EndsWith(separator) ? firstPath[..^1] : firstPath;
        return string.Join(separator, [first, .. pathList]);
    }

    public static string ToUrl(string url) => url.Replace('\\', '/');
    public static string ToLocalPath(string url) => url.Replace('\\', '/');

    public static void Exit() => Application.Quit();

    /// <summary>
    /// For a = "1" and b = "x%20y" the digested text is "a=1&amp;b=x y" with the key directly
    /// behind it. The "sign" entry is left out because a signature can't be part of its own digest.
    /// </summary>
    private static string Sign(IEnumerable<(string Key, string? Value)> entries, string? signMd5) =>
        MD5(string.Join('&', entries.Where(e => e.Key != "sign").Select(e => $"{e.Key}={WebUtility.UrlDecode(e.Value)}")) + signMd5);

    private static string Missing(string key)
    {
        Log.e($"{key}不存在！请注意！");
        return "";
    }

    /// <summary>
    /// As the peers sort, whatever this machine's language: signs, digits, letters of either case. Of two keys that differ in nothing else
    /// the one with the small letter comes first.
    /// </summary>
    private sealed class KeyOrder : IComparer<string>
    {
        private const string Signs = " _-,;:!?.'\"()[]{}@*/\\&#%`^+<=>|~$";

        public int Compare(string? x, string? y)
        {
            if (x is null || y is null) return (x is not null).CompareTo(y is not null);
            for (var i = 0; i < Math.Min(x.Length, y.Length); i++)
                if (PlaceOf(x[i]).CompareTo(PlaceOf(y[i])) is not 0 and var order) return order;
            // All shared places are equal here: "ab" comes before "abc", and for equal lengths the
            // swapped arguments put "a" before "A", since small letters have the higher codes.
            return x.Length != y.Length ? x.Length.CompareTo(y.Length) : string.CompareOrdinal(y, x);
        }

        /// <summary>
        /// A listed sign ranks by its index, any other character by its lower-case code behind all
        /// signs, so "a_b" comes before "a1" and 'B' ranks with 'b'.
        /// </summary>
        private static int PlaceOf(char letter) => Signs.IndexOf(letter) is >= 0 and var place ? place : Signs.Length + char.ToLowerInvariant(letter);
    }

    /// <summary>
    /// \z accepts only the very end, where $ would let a line break follow; [0-9] keeps out the
    /// digits of other scripts that \d takes.
    /// </summary>
    [GeneratedRegex(@"^[0-9]{17}[0-9X]\z")]
    private static partial Regex IdCard();
}
