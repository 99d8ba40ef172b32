/*
 * Turns a clip into bytes and back. After version, length and loop flag come the transform tracks,
 * the member tracks and the events, each group led by its count. The bytes carry no field names,
 * so Write and the matching Read methods must keep exactly the same order and types. Read refuses
 * another version, and ReadCount refuses counts that the remaining bytes cannot hold.
 */
using System.Runtime.InteropServices;

namespace Engine.Animation;

/// <summary>The compact form of a clip, in which whole figures are stored. Small clips may also be written out as text.</summary>
public static class ClipFile
{
    /// <summary>
    /// Read accepts only this number, so a change of the layout needs a new one, and files written
    /// before are then refused.
    /// </summary>
    private const int Version = 1;

    public static byte[] Write(AnimationClip clip)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Version);
        writer.Write(clip.Length);
        writer.Write(clip.Loop);
        writer.Write(clip.Tracks.Length);
        foreach (var track in clip.Tracks)
        {
            writer.Write(track.Path);
            // The part is stored as its number in one byte, so renumbering TrackPart would change
            // the meaning of stored clips.
            writer.Write((byte)track.Part);
            writer.Write(track.Times.Length);
            writer.Write(MemoryMarshal.AsBytes(track.Times.AsSpan()));
            // Exactly one value is stored for each time: surplus values are left out, and too few
            // make AsSpan throw. Three keys take 12 bytes of times and then 48 bytes of values.
            writer.Write(MemoryMarshal.AsBytes<Vector4>(track.Values.AsSpan(0, track.Times.Length)));
        }
        writer.Write(clip.Members.Length);
        foreach (var track in clip.Members)
        {
            writer.Write(track.Path);
            writer.Write(track.Class);
            writer.Write(track.Member);
            writer.Write(track.Curve.Keys.Count);
            foreach (var key in track.Curve.Keys)
            {
                writer.Write(key.Time);
                writer.Write(key.Value);
                writer.Write(key.InSlope);
                writer.Write(key.OutSlope);
            }
        }
        writer.Write(clip.Events.Length);
        foreach (var mark in clip.Events)
        {
            writer.Write(mark.Time);
            writer.Write(mark.Method);
            // A string cannot be written as null, so this flag keeps a missing text apart from an
            // empty one. The difference decides whether an event passes its text or its number.
            writer.Write(mark.Text != null);
            writer.Write(mark.Text ?? "");
            writer.Write(mark.Number);
        }
        writer.Flush();
        return stream.ToArray();
    }

    public static AnimationClip Read(ReadOnlyMemory<byte> file)
    {
        using var reader = new BinaryReader(new MemoryStream(file.ToArray()));
        if (reader.ReadInt32() != Version) throw new InvalidDataException("it is no clip of this version");
        // Initialisers run in the order they are written, which here is the order of the file;
        // rearranging them would read the wrong bytes.
        return new AnimationClip
        {
            Length = reader.ReadSingle(), Loop = reader.ReadBoolean(),
            Tracks = ReadAll(reader, ReadTrack), Members = ReadAll(reader, ReadMember), Events = ReadAll(reader, ReadEvent),
        };
    }

    private static TransformTrack ReadTrack(BinaryReader reader)
    {
        var track = new TransformTrack { Path = reader.ReadString(), Part = (TrackPart)reader.ReadByte() };
        var count = ReadCount(reader);
        (track.Times, track.Values) = (new float[count], new Vector4[count]);
        // The arrays are filled straight from the stream behind the reader, which works because
        // the reader takes no more bytes than it has handed out. A file that ends too early throws
        // here.
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(track.Times.AsSpan()));
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(track.Values.AsSpan()));
        return track;
    }

    private static MemberTrack ReadMember(BinaryReader reader)
    {
        var track = new MemberTrack { Path = reader.ReadString(), Class = reader.ReadString(), Member = reader.ReadString() };
        // The four arguments are evaluated from left to right, in the order in which Write stored
        // time, value, in slope and out slope.
        for (var left = ReadCount(reader); left > 0; left--)
            track.Curve.Add(new CurveKey(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()));
        return track;
    }

    private static ClipEvent ReadEvent(BinaryReader reader)
    {
        var mark = new ClipEvent { Time = reader.ReadSingle(), Method = reader.ReadString() };
        var hasText = reader.ReadBoolean();
        // The text is read even when the flag says there is none, since Write stores an empty
        // string then; skipping it would shift all that follows.
        var text = reader.ReadString();
        mark.Text = hasText ? text : null;
        mark.Number = reader.ReadInt32();
        return mark;
    }

    private static T[] ReadAll<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var all = new T[ReadCount(reader)];
        for (var i = 0; i < all.Length; i++) all[i] = read(reader);
        return all;
    }

    /// <summary>Everything that is counted takes four bytes at least.</summary>
    private static int ReadCount(BinaryReader reader)
    {
        var count = reader.ReadInt32();
        // Checked before any array is made, so a damaged count cannot ask for huge memory. With 40
        // bytes left, 10 passes and 11 throws. Larger items may still run out of bytes, which the
        // reads themselves report.
        if (count < 0 || count > (reader.BaseStream.Length - reader.BaseStream.Position) / 4) throw new InvalidDataException("it is damaged");
        return count;
    }
}
