/*
 * Turns the JSON text of a server's answer into a status, a message and an optional data object.
 * Parse fills them, and the getters hand them out.
 */
using System.Text.Json;

namespace VantaSpace;

/// <summary>An answer of the update service.</summary>
public sealed class VantaNetworkBean
{
    public int Status { get; private init; }
    public string Msg { get; private init; } = "";
    /// <summary>An object, or nothing.</summary>
    public JsonElement? Data { get; private init; }

    /// <summary>What cannot be read has the status 0 and says so.</summary>
    public static VantaNetworkBean Parse(string result)
    {
        try
        {
            var root = JsonSerializer.Deserialize<JsonElement>(result);
            // A missing "data" throws and makes the whole answer unreadable, even with a good
            // status. If it is null or an array, status and message are kept and Data is null.
            var data = root.GetProperty("data");
            return new() { Status = int.Parse(root.Text("status")), Msg = root.Text("msg"), Data = data.ValueKind == JsonValueKind.Object ? data : null };
        }
        catch (Exception e)
        {
            Log.e(e.Message);
            return new() { Msg = "数据解析错误", Data = JsonSerializer.SerializeToElement(new { }) };
        }
    }

    public bool IsSuccess() => Status == 1;
    public int GetStatus() => Status;
    public string GetMsg() => Msg;
    public JsonElement? GetData() => Data;
}
