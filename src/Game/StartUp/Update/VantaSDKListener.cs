namespace VantaSpace;

public interface VantaSDKListener
{
    /// <param name="code">One of <see cref="VantaSDKCode"/>.</param>
    /// <param name="data">A message, or a JSON object.</param>
    void OnResult(int code, string data);
}
