/*
 * Edits the points and modes of the way and writes the points out as text. Points with an index
 * divisible by 3 are knots, with their handles beside them, so n curves take 3n + 1 points and n +
 * 1 modes. Edits that need modes call NeedModes first, _EnforceMode then lets the opposite handle
 * follow, and SetDirty drops the stored lengths so that they are measured anew. In a loop the
 * first and last knot count as one and are kept equal in place and mode.
 */
using System.Text;

namespace FrameWork.module;

// Changing the way, and writing it down.
public sealed partial class Spline
{
    /// <summary>Closed: the last knot lies on the first.</summary>
    public bool loop
    {
        get => _loop;
        set
        {
            _loop = value;
            if (!value) return;
            if (_modes.Length > 0) _modes[^1] = _modes[0];
            // A move by nothing, made for its side effects: the last knot is put on the first, and
            // the handle behind the first follows the mode.
            SetControlPoint(0, _points[0]);
        }
    }

    /// <summary>A straight piece to begin with.</summary>
    public void Reset()
    {
        _points = [new(1, 2, 2), new(2, 2, 2), new(3, 2, 2), new(4, 2, 2)];
        _modes = [BezierControlPointMode.Smooth, BezierControlPointMode.Smooth];
        SetDirty(true, true);
    }

    /// <summary>A knot takes its handles along.</summary>
    public void SetControlPoint(int index, Vector3 point)
    {
        var last = _points.Length - 1;
        if (index % 3 == 0)
        {
            // Taken before the point is overwritten, since the handles move by the same
            // difference.
            var way = point - _points[index];
            // In a loop the handle before knot 0 is the last but one point, so it moves along, and
            // both ends get the new place.
            if (_loop && index == 0) (_points[1], _points[last - 1], _points[last]) = (_points[1] + way, _points[last - 1] + way, point);
            else if (_loop && index == last) (_points[0], _points[1], _points[index - 1]) = (point, _points[1] + way, _points[index - 1] + way);
            else
            {
                if (index > 0) _points[index - 1] += way;
                if (index < last) _points[index + 1] += way;
            }
        }
        _points[index] = point;
        _EnforceMode(index);
        SetDirty(true, true);
    }

    /// <summary>
    /// Moves this point alone: no handle, mode or other end of a loop follows.
    /// </summary>
    public void SetControlPointRaw(int index, Vector3 point)
    {
        _points[index] = point;
        SetDirty(true, true);
    }

    /// <summary>
    /// A knot and its two handles share one mode: indices 2, 3 and 4 all give 1.
    /// </summary>
    public BezierControlPointMode GetControlPointMode(int index) =>
        _modes is { Length: > 0 } ? _modes[(index + 1) / 3] : BezierControlPointMode.Smooth;

    public void SetControlPointMode(int index, BezierControlPointMode mode)
    {
        NeedModes();
        var knot = (index + 1) / 3;
        _modes[knot] = mode;
        // Both ends of a loop are one knot, so their modes must agree.
        if (_loop && knot == 0) _modes[^1] = mode;
        else if (_loop && knot == _modes.Length - 1) _modes[0] = mode;
        _EnforceMode(index);
        SetDirty(true, true);
    }

    /// <summary>Splits the curve behind a knot in its middle; anything else lengthens the way at its end.</summary>
    public void AddPoint(int selectedIndex)
    {
        NeedModes();
        if (selectedIndex < 0 || selectedIndex % 3 != 0 || selectedIndex == _points.Length - 1) Append();
        else Split(selectedIndex);
        SetDirty(true, true);
    }

    /// <summary>A knot goes with its handles. The last curve stays.</summary>
    public void DeletePoint(int pointIndex)
    {
        if (curveCount <= 1) return;
        NeedModes();
        // Three points go each time, which keeps knots at multiples of 3. Of seven points, knot 0
        // takes 0 to 2, knot 3 takes 2 to 4 and knot 6 takes 4 to 6.
        var first = pointIndex == 0 ? 0 : pointIndex == _points.Length - 1 ? pointIndex - 2 : pointIndex - 1;
        _modes = _RemoveAt(_modes, (pointIndex + 1) / 3);
        _points = _RemoveRange(_points, first, first + 2);
        SetDirty(true, true);
    }

    public static T[] _RemoveAt<T>(T[] source, int index) => _RemoveRange(source, index, index);

    /// <summary>Both ends go too.</summary>
    public static T[] _RemoveRange<T>(T[] source, int start, int end) => end < start ? source : [.. source[..start], .. source[(end + 1)..]];

    /// <summary>"x,y,z,x,y,z"; a text of another form changes nothing.</summary>
    public void ImportData_StringList(string StringList)
    {
        var numbers = StringList.Split(',');
        if (numbers.Length % 3 != 0) return;
        var points = new Vector3[numbers.Length / 3];
        // Fills a separate array, so a number that can't be parsed throws while the old points are
        // still in place.
        for (var i = 0; i < points.Length; i++) points[i] = new(float.Parse(numbers[i * 3]), float.Parse(numbers[i * 3 + 1]), float.Parse(numbers[i * 3 + 2]));
        _points = points;
        SetDirty(true, true);
    }

    /// <summary>
    /// Writes the form that ImportData_StringList reads, with seven significant digits; modes and
    /// loop are not in it.
    /// </summary>
    public string toStringList() => string.Join(',', _points.Select(static p => $"{p.X:G7},{p.Y:G7},{p.Z:G7}"));

    public string toJsonString()
    {
        var text = new StringBuilder("{\"points\":[");
        for (var i = 0; i < _points.Length; i++)
        {
            if (i > 0) text.Append(',');
            // The numbers stand in quotes, so a reader gets them as JSON strings.
            text.Append($"{{\"x\":\"{_points[i].X:G7}\",\"y\":\"{_points[i].Y:G7}\",\"z\":\"{_points[i].Z:G7}\"}}");
        }
        return text.Append("]}").ToString();
    }

    private void Append()
    {
        var p = _points.AsSpan(_points.Length - 4);
        // The new curve goes straight on from the end, its points one unit apart: after Reset the
        // way ends at X 4 and gets 5, 6 and 7.
        var (way, end) = (Bezier.GetFirstDerivative(p[0], p[1], p[2], p[3], 1), _points[^1]);
        // A handle lying on the end gives no direction; normalizing zero would yield NaN.
        if (way != Vector3.Zero) way = Vector3.Normalize(way);
        _points = [.. _points, end + way, end + way * 2, end + way * 3];
        _modes = [.. _modes, BezierControlPointMode.Corner];
        _modes[^2] = BezierControlPointMode.Aligned;
        // This index is now the former end knot; its old handle is held and the new one is lined
        // up with it.
        _EnforceMode(_points.Length - 4);
        // In a loop the new curve has to lead back to the first knot.
        if (!_loop) return;
        (_points[^1], _modes[^1]) = (_points[0], _modes[0]);
        _EnforceMode(0);
    }

    /// <summary>The way keeps its shape.</summary>
    private void Split(int index)
    {
        var curve = index / 3;
        var middle = GetArcLengthBetweenKnots(0, curve) + _CurveLength(curve) / 2;
        // The result covers the whole way, so it is scaled to curves and the curve's number taken
        // off, leaving t within this curve.
        var t = GetArcLengthParameter(middle, Epsilon) * curveCount - curve;
        // Each half gets handles shortened to its share of t, and those at the new knot are a
        // third of the derivative times that share. For X 1, 2, 3, 4 and t 0.5 this gives 1, 1.5,
        // 2, 2.5, 3, 3.5, 4.
        var (knot, way) = (PointOf(curve, t), DerivativeOf(curve, t));
        Vector3 from = _points[index], to = _points[index + 3];
        _points =
        [
            .. _points[..(index + 1)], from + (_points[index + 1] - from) * t, knot - way * t / 3, knot, knot + way * (1 - t) / 3,
            to + (_points[index + 2] - to) * (1 - t), .. _points[(index + 3)..],
        ];
        // The neighbours become corners because their handles on this side are now shorter, and
        // mirroring them later would bend the way.
        _modes = [.. _modes[..(curve + 1)], BezierControlPointMode.Aligned, .. _modes[(curve + 1)..]];
        (_modes[curve], _modes[curve + 2]) = (BezierControlPointMode.Corner, BezierControlPointMode.Corner);
    }

    /// <summary>The handle that was not touched follows.</summary>
    private void _EnforceMode(int index)
    {
        var knot = (index + 1) / 3;
        var mode = GetControlPointMode(index);
        // The ends of an open way have one handle, so there is nothing to match.
        if (mode == BezierControlPointMode.Corner || _modes.Length == 0 || !_loop && (knot == 0 || knot == _modes.Length - 1)) return;
        var middle = knot * 3;
        // Past either end the search wraps round, as the first and last knot of a loop coincide.
        var before = middle - 1 < 0 ? _points.Length - 2 : middle - 1;
        var behind = middle + 1 >= _points.Length ? 1 : middle + 1;
        // Index 2 or 3 holds handle 2 and moves 4; index 4 holds itself and moves 2.
        var (held, moved) = index <= middle ? (before, behind) : (behind, before);
        var way = _points[middle] - _points[held];
        // Aligned keeps the moved handle's own length, Smooth takes that of the held one. With the
        // knot at X 3, the held handle at 1 and the other 1 away, Aligned gives 4 and Smooth 5.
        if (mode == BezierControlPointMode.Aligned && way != Vector3.Zero) way = Vector3.Normalize(way) * Vector3.Distance(_points[middle], _points[moved]);
        _points[moved] = _points[middle] + way;
    }

    /// <summary>Points that came without modes run smoothly.</summary>
    private void NeedModes()
    {
        if (_modes.Length == curveCount + 1) return;
        var count = _modes.Length;
        Array.Resize(ref _modes, curveCount + 1);
        // Resizing fills new places with 0, which would mean Corner.
        for (var i = count; i < _modes.Length; i++) _modes[i] = BezierControlPointMode.Smooth;
    }
}
