namespace Game.Story.Dialogue;

/// <summary>How a role looks. The names are parts of clip names.</summary>
public enum EStoryRoleMood
{
    moren = 0,
    weixiao = 1,
    daxiao = 2,
    yihuo = 3,
    jiandingxiao = 4,
    yaoya = 5,
    ganga = 6,
    jingya = 7,
    heiyan = 8,
    jingkong = 9,
}
