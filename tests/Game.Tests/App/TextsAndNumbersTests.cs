/*
 * Checks text and number helpers that need no running game: language tables, forbidden words,
 * short money, property modifiers, parsing, text likeness and templates. Each test calls its
 * helper directly and compares whole results, mostly through tables of cases, so an expected value
 * often fixes a boundary or a fallback for bad input.
 */
using Game.App;
using Game.App.Helpers;
using Game.App.Texts;
using NLP;

namespace Game.Tests.App;

public sealed class TextsAndNumbersTests
{
    [Fact]
    public void Text_tables_take_what_stands_behind_the_first_equals_sign()
    {
        var texts = new Dictionary<string, string>();
        // The key is trimmed, but the value keeps its leading space and its second equals sign,
        // and a written \n becomes a line break. Lines without an equals sign are skipped, the
        // first title wins over the later one, and an empty value is kept.
        Lang.ParsetLang("title = a=b\\n c\r\n\n  // note\nnothing\ntitle=other\nempty=", texts);
        Assert.Equal([new("title", " a=b\n c"), new("empty", "")], texts);
    }

    /// <summary>
    /// The plain search needs the exact letters, while IsIllegal also sees through case and
    /// punctuation. Masking follows the same split: the strict form leaves "Bad" alone, and the
    /// loose one hides it, returns the text in lower case and keeps the marks between the letters.
    /// </summary>
    [Theory]
    [InlineData("b.a.d", false, true, "b.a.d", "*.*.*")]
    [InlineData("B-ad!", false, true, "B-ad!", "*-**!")]
    [InlineData("A bad Bad bad", true, true, "A *** Bad ***", "a *** *** ***")]
    [InlineData("fine, thanks", false, false, "fine, thanks", "fine, thanks")]
    public void Forbidden_words_are_found_and_masked(string text, bool isPlain, bool isIllegal, string masked, string maskedAll)
    {
        var words = new DenyWordModel();
        // Quotes are stripped from the entries, and the empty one between the commas must not
        // match, or "fine, thanks" would be illegal.
        words.Init("\"bad\",,\"Evil\"");
        Assert.Equal((isPlain, isIllegal), (words.HasDenyWord(text), words.IsIllegal(text)));
        Assert.Equal((masked, maskedAll), (words.ReplaceWord(text), words.ReplaceWordIgnoreSpecialCharacter(text)));
    }

    /// <summary>
    /// Words are tried in list order. With "bad" first, the longer word is only half masked as
    /// "***ger"; with "badger" first it is hidden whole and "bad" is still found on its own.
    /// </summary>
    [Theory]
    [InlineData("bad,badger", "badger, bad", "***ger, ***")]
    [InlineData("badger,bad", "badger, bad", "******, ***")]
    [InlineData("badger,bad", "badger bad BAD", "****** *** BAD")]
    public void A_word_does_not_hide_behind_a_longer_one(string list, string text, string masked)
    {
        var words = new DenyWordModel();
        words.Init(list);
        Assert.Equal(masked, words.ReplaceWord(text));
    }

    /// <summary>
    /// The first form moves to the next unit only above a limit: 1000000 stays "1000,000", while
    /// 1500000 becomes "1,500K". The second cuts decimals instead of rounding, so 1500000 is "1M".
    /// Negative amounts never get a unit.
    /// </summary>
    [Theory]
    [InlineData(999, "999", "999")]
    [InlineData(999999, "999,999", "999K")]
    [InlineData(1000000, "1000,000", "1M")]
    [InlineData(1500000, "1,500K", "1M")]
    [InlineData(1000000000, "1000,000K", "1000M")]
    [InlineData(2000000000, "2,000M", "2G")]
    [InlineData(1000000000000000, "1000,000G", "1P")]
    [InlineData(-500, "-500", "-500")]
    [InlineData(-1500, "-1,500", "-1500")]
    public void Money_is_short(long money, string text, string shortest) =>
        Assert.Equal((text, shortest), (MoneyUnit.MoneyToStr(money), MoneyUnit.MoneyToStrThree(money)));

    /// <summary>
    /// One percent sign takes a share of the present value, 10% of 250 being 25. Two take it from
    /// the basis, so 80 loses 10% of 100 and gives 70. A bare number replaces the value.
    /// </summary>
    [Theory]
    [InlineData("10%", 250, 0, 25)]
    [InlineData("--10%%", 80, 100, 70)]
    [InlineData("++5", 80, 0, 85)]
    [InlineData("--5", 80, 0, 75)]
    [InlineData("7", 80, 0, 7)]
    public void Modifiers_change_a_property(string modifier, float now, float basis, double expected) =>
        Assert.Equal(expected, FUtils.PropFormat(modifier, now, basis, 0.01f));

    [Fact]
    public void Numbers_read_and_round()
    {
        // An underscore stands for the minus sign. Unreadable text gives the largest value of the
        // type, but blank text gives 0.
        Assert.Equal((-5, int.MaxValue, uint.MaxValue, 0L), (FUtils.StrToInt("_5"), FUtils.StrToInt("abc"), FUtils.StrTouint("_5"), FUtils.StrToLong("   ")));
        Assert.Equal((new Color(1, 0, 0, 0), new Vector3(1, 2, 0)), (FUtils.StrToColor("255,0,0"), FUtils.StrToVector3("1,2")));
        Assert.Equal(("15%", "5"), (FUtils.PropAdd("10%", "5%"), FUtils.PropAdd("%", "5")));
        // Halves go up towards positive infinity, so -2.5 becomes -2 and 2.5 becomes 3.
        Assert.Equal((-2, 3, 2), (FUtils.CeilAndFloorToInt(-2.5f), FUtils.CeilAndFloorToInt(2.5f), FUtils.CeilAndFloorToInt(2.49f)));
        // The turn takes the short way of 20 degrees, and the result isn't wrapped: from 350 it
        // ends at 360, not 0.
        Assert.Equal((360f, 0f), (MathEx.LerpAngle(350f, 10, 0.5f), MathEx.LerpAngle(10f, 350, 0.5f)));
        Assert.Equal((true, true, false), (MathEx.Approximately(0f, 0f), MathEx.Approximately(1, 1.0000001f), MathEx.Approximately(1, 1.00001f)));
        Assert.Equal(1234567, SystemTime.Timestamp(SystemTime.ToDateTime(1234567)));
    }

    [Fact]
    public void Texts_of_the_same_characters_are_alike()
    {
        var counter = new CountVectorizer();
        // Likeness depends on shared characters, not their order, and ranges here from 0 to 1. It
        // needs two texts; a single one gives -2.
        Assert.Equal([1f, 0f, -2f], [counter.fit(["ab", "ba"]), counter.fit(["ab", "cd"]), counter.fit(["ab"])]);
        Assert.Equal(1f, new TfidfVectorizer().fit(["ab", "ab"]), 1e-6f);
    }

    [Fact]
    public void A_template_repeats_its_loop()
    {
        var page = new TTemplate("Hello $name: [row]<$item> [row]end $item");
        page.setValue("$name", "you");
        // The loop mark is a regular expression, so its brackets must be escaped.
        page.beginLoop(@"\[row\]");
        foreach (var item in new[] { "bow", "axe", "lost" })
        {
            page.setValue("$item", item);
            // nextLoop is what commits a row. "lost" is set but never committed, so it disappears,
            // and the $item behind the loop stays because values set inside touch the row only.
            if (item != "lost") page.nextLoop();
        }
        page.endLoop();
        Assert.Equal("Hello you: <bow> <axe> end $item", page.getContent());
    }
}
