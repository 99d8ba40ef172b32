using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

/// <summary>The small rules that every part of the battle follows.</summary>
public static partial class BattleUtils
{
    /// <summary>The element at the index, the last one for every index beyond.</summary>
    public static T GetIndexOrEnd<T>(T[] arr, int index) => arr[index < arr.Length ? index : arr.Length - 1];

    public static Stack<V> AddStackItem<K, V>(Dictionary<K, Stack<V>> map, K key, V value) where K : notnull
    {
        if (!map.TryGetValue(key, out var stack)) map.Add(key, stack = new Stack<V>());
        stack.Push(value);
        return stack;
    }

    /// <summary>The value of the key, the default value without one.</summary>
    public static V? TryGetValue<K, V>(Dictionary<K, V> dic, K key) where K : notnull => dic.TryGetValue(key, out var value) ? value : default;

    /// <summary>Accepts only a certificate that the platform has nothing against.</summary>
    public static bool CheckValidationResult(object sender, X509Certificate? certificate, X509Chain? chain, SslPolicyErrors errors) =>
        errors == SslPolicyErrors.None;
}
