/*
 * Covers the mixed helpers of QVUtils: number and property texts, hex, sorting, shuffling,
 * searching, argument access, coloured text and turning a transform. Most tests are plain pairs of
 * input and result; the sorting and shuffling tests also fix how often a comparison or a random
 * draw happens.
 */
using Engine.Objects;

namespace Core.Tests.Runtime;

public class QVUtilsTests
{
    /// <summary>
    /// Reading starts at the first digit, takes a minus directly before it and stops at the next
    /// other character, so "12-3" is 12. Too large a number wraps: 4294967297 is 2^32 + 1 and gives
    /// 1.
    /// </summary>
    [Theory]
    [InlineData("abc-12x3", -12)]
    [InlineData("12-3", 12)]
    [InlineData("--7", -7)]
    [InlineData("", 0)]
    [InlineData("-", 0)]
    [InlineData("4294967297", 1)]
    public void Reads_the_first_number(string text, int expected) => Assert.Equal(expected, QVUtils.ToInt(text));

    [Fact]
    public void Empty_pieces_of_a_list_are_zero() => Assert.Equal([1, 0, 3], QVUtils.ToIntArray("1,,3", ','));

    /// <summary>
    /// A sign changes the present value 100, and no sign replaces it. One percent mark takes the
    /// share from 50, so "+10%" is 100 + 5; two marks take it from 100, so "+10%%" is 110. Halves
    /// round to the even number: 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    [Theory]
    [InlineData("+10%", 105)]
    [InlineData("-5", 95)]
    [InlineData("3", 3)]
    [InlineData("5%", 2)]
    [InlineData("7%", 4)]
    [InlineData("+10%%", 110)]
    [InlineData("none", 0)]
    public void Property_text_changes_the_present_value(string text, float expected) =>
        Assert.Equal(expected, QVUtils.PropFormat(text, 100, 50, 0.01f));

    /// <summary>
    /// A percent mark on either side makes the sum a percentage with a single mark, and an empty
    /// text counts as nothing.
    /// </summary>
    [Theory]
    [InlineData("20%", "5%", "25%")]
    [InlineData("20%%", "5", "25%")]
    [InlineData("1.5", "2", "3.5")]
    [InlineData("", "2", "2")]
    public void Property_texts_add_up(string a, string b, string sum) => Assert.Equal(sum, QVUtils.PropAdd(a, b));

    [Fact]
    public void Hex_text_reads_back()
    {
        Assert.Equal("0A FF ", QVUtils.ToHexString([10, 255]));
        Assert.Equal([10, 255], QVUtils.FromHexString("0A FF "));
    }

    [Fact]
    public void Sorts_compare_a_fixed_number_of_times()
    {
        var calls = 0;
        List<int> items = [5, 3, 9, 1, 3, 7];
        QVUtils.BubbleSort(items, (int a, int b) => { calls++; return a.CompareTo(b); });
        Assert.Equal([1, 3, 3, 5, 7, 9], items);
        // With a comparison that answers true or false, true means the pair is swapped, so a < b
        // sorts downwards.
        QVUtils.BubbleSort(items, (int a, int b) => { calls++; return a < b; });
        Assert.Equal([9, 7, 5, 3, 3, 1], items);
        // Six items take 6 * 5 / 2 = 15 comparisons in each sort, with no early end for sorted
        // input.
        Assert.Equal(30, calls);
        QVUtils.SafeSort(items, (a, b) => a.CompareTo(b));
        Assert.Equal([1, 3, 3, 5, 7, 9], items);
    }

    [Fact]
    public void Shuffle_draws_once_for_each_place_and_not_for_a_single_item()
    {
        // Both generators start from the same seed, so equal seeds later mean equally many draws.
        var (random, counted) = (new QVRandom(1), new QVRandom(1));
        List<int> items = [1, 2, 3, 4];
        QVUtils.RamdomSort(items, random);
        items.ForEach(_ => counted.randomInt());
        Assert.Equal(counted.getSeed(), random.getSeed());
        QVUtils.RamdomSort(new List<int> { 1 }, random);
        Assert.Equal(counted.getSeed(), random.getSeed());
    }

    [Fact]
    public void Search_from_both_ends_answers_the_outer_hit()
    {
        // Index 2 is looked at from the end before the search reaches index 1, so the later hit
        // wins.
        Assert.Equal(2, QVUtils.indexOf(["b", "a", "a"], item => item == "a"));
        Assert.Equal(-1, QVUtils.indexOf(["b"], item => item == "a"));
    }

    [Fact]
    public void Argument_of_another_type_is_reported()
    {
        using var log = new LogRecorder();
        Assert.Equal(5, QVUtils.get<int>([5], 0));
        // The type must match exactly; a derived exception is refused and logged. An index past
        // the end gives the default without a log line.
        Assert.Null(QVUtils.get<Exception>([new InvalidOperationException()], 0));
        Assert.Equal(0, QVUtils.get<int>([5], 3));
        Assert.Equal("Error:参数类型不正确： <color=red>System.InvalidOperationException</color> <color=green>System.Exception</color>", Assert.Single(log.Lines));
    }

    [Fact]
    public void Colours_can_be_switched_off()
    {
        // The switch is static and must be turned on again. While it is off, red still fills in
        // its arguments but color returns the format untouched.
        QVUtils.use_color = false;
        Assert.Equal(("5", "{0}"), (QVUtils.red("{0}", 5), QVUtils.color("{0}", "red", 5)));
        QVUtils.use_color = true;
        Assert.Equal("<color=red>5</color>", QVUtils.red("{0}", 5));
    }

    [Fact]
    public void Fade_ends_when_the_headings_are_equal_round_the_circle()
    {
        var (root, child) = (new Node("Main"), new Node("Main"));
        // 359.999 and 0 degrees differ by only 0.001 across the full circle, so the first step
        // already ends the fade and calls back.
        child.Transform.LocalEuler = new(0, 359.999f, 0);
        var hasEnded = false;
        var fade = QVUtils.TransformFadeTo(child.Transform, root.Transform, 1, () => hasEnded = true);
        Assert.False(fade.MoveNext());
        Assert.True(hasEnded);
        Assert.Equal("/Main/Leaf", QVUtils.getFullPath(new Node("Leaf", root.Transform)));
    }
}
