using System.Text.RegularExpressions;

namespace Game.App.Texts;

/// <summary>Fills placeholders in a text. The part between two loop tags can be repeated with other values.</summary>
public sealed class TTemplate(string content)
{
    private const string LOOP_HOLDER = "#LOOP_HOLDER#";
    private const string TagPattern = @"{0}(\s*(\S|\s)*)\s*{0}";

    private string mContent = content;
    private string mLoopTemplateContent = "", mSingleLoopContent = "", mLoopAllContent = "";
    private bool mIsLooping;

    public TTemplate() : this("") { }

    public void resetContent(string newcontent)
    {
        mContent = newcontent;
        CloseLoop();
    }

    /// <summary>While a loop is open only the present repetition is filled.</summary>
    public void setValue(string tag, string value)
    {
        if (mIsLooping) mSingleLoopContent = mSingleLoopContent.Replace(tag, value);
        else mContent = mContent.Replace(tag, value);
    }

    public void beginLoop(string looptag)
    {
        var pattern = string.Format(TagPattern, looptag);
        if (!Regex.IsMatch(mContent, pattern))
        {
            Console.WriteLine($"找不到匹配的循环模板标签 : {looptag}");
            return;
        }
        mIsLooping = true;
        mContent = Regex.Replace(mContent, pattern, block =>
        {
            mLoopTemplateContent = mSingleLoopContent = block.Groups[1].Value;
            return LOOP_HOLDER;
        });
    }

    /// <summary>Only repetitions that end with this call are kept.</summary>
    public void nextLoop()
    {
        mLoopAllContent += mSingleLoopContent;
        mSingleLoopContent = mLoopTemplateContent;
    }

    public void endLoop()
    {
        mContent = mContent.Replace(LOOP_HOLDER, mLoopAllContent);
        CloseLoop();
    }

    public string getContent() => mContent;

    private void CloseLoop()
    {
        mIsLooping = false;
        mLoopTemplateContent = mSingleLoopContent = mLoopAllContent = "";
    }
}
