using System.Globalization;

namespace Game.Story.Dialogue;

// Clips are named by pose, mood and action: "daiji_moren_zl". One that leads from pose to pose: "daiji_to_chayao".
public sealed partial class Dialogue3DShow
{
    private const string BlinkSuffix = "_z", NoStates = "UseOldVersionAnim states null or zero length. ";
    private const float CrossFadeShare = 0.1f;
    private const int MostLengthsToBlink = 4;

    private string CurAnimName = "", DefaultAnim = "", DefaultAnimZ = "";
    private float DefaultAnimZTime;
    private EStoryRolePose CurPoseState, DefaultPoseState;
    private Dialogue3DRoleState? DefaultState;
    private Routine? mPlayDefaultCor_1, mPlayDefaultCor_2, mPlayDefaultCor_3;

    /// <summary>In seconds, of the clip in which the role waits.</summary>
    [NotStored] public float DefaultAnimTime;

    /// <summary>How the role waits; it also blinks if it can.</summary>
    public void InitDefaultAni(Dialogue3DRoleState? state)
    {
        DefaultState = state ?? new();
        DefaultAnim = GetAnimName(DefaultState);
        (DefaultAnimTime, DefaultAnimZ) = (LengthOf(DefaultAnim), DefaultAnim + BlinkSuffix);
        DefaultAnimZTime = LengthOf(DefaultAnimZ);
        CurPoseState = DefaultPoseState = DefaultState.Pose;
        PlayDefault();
    }

    public void InitDefaultAniByStrings(string[]? states)
    {
        if (!mUseOldVersionAnim)
        {
            InitDefaultAni(states is { Length: >= 3 } && Read(states[0], out EStoryRolePose pose) && Read(states[1], out EStoryRoleMood mood)
                && Read(states[2], out EStoryRoleAction action) ? new() { Pose = pose, Mood = mood, Action = action } : null);
            return;
        }
        if (states is not { Length: > 0 })
        {
            GameConsole.Error(NoStates, this);
            return;
        }
        DefaultAnim = states[0];
        PlayDefault();
    }

    public void PlayDefault()
    {
        if (mUseOldVersionAnim)
        {
            PlayAnim(DefaultAnim);
            return;
        }
        StopPlayDefault();
        mPlayDefaultCor_1 = After(ChangePose(DefaultPoseState, null), () => PlayAnim(DefaultAnim));
        if (DefaultAnimZTime <= 0)
        {
            Log.Warning(DefaultAnim, " 没有眨眼动作");
            return;
        }
        mPlayDefaultCor_2 = After(DefaultAnimTime * SharedRandom.Next(1, MostLengthsToBlink + 1), () =>
        {
            PlayAnim(DefaultAnimZ);
            mPlayDefaultCor_3 = After(DefaultAnimZTime, PlayDefault);
        });
    }

    public void StopPlayDefault()
    {
        StopRoutine(mPlayDefaultCor_1);
        StopRoutine(mPlayDefaultCor_2);
        StopRoutine(mPlayDefaultCor_3);
    }

    /// <summary>One after another; the last one stays.</summary>
    public void Play(Dialogue3DRoleState?[] states)
    {
        StopRoutines();
        var at = 0f;
        foreach (var entry in states)
        {
            if ((entry ?? DefaultState) is not { } state) continue;
            var clip = GetAnimName(state);
            After(at, () => PlayAnim(clip));
            at += state.Time > 0 ? state.Time : LengthOf(clip);
        }
    }

    /// <summary>Pose, mood and action; with the old clips, the name of one.</summary>
    public void PlayByStrings(string[]? states)
    {
        if (mUseOldVersionAnim)
        {
            if (states is { Length: > 0 }) PlayAnim(states[0]);
            else GameConsole.Error(NoStates, this);
            return;
        }
        if (states is not { Length: > 0 } || !Read(states[0], out EStoryRolePose pose))
        {
            GameConsole.Error("解析配置动作失败: arg state null or zero length or enum parse failed", this);
            return;
        }
        StopPlayDefault();
        After(ChangePose(pose, null), () => PlayAnim(GetAnimName(states)));
    }

    public void AutoTalk(float totalTime, EStoryRolePose postState, EStoryRoleMood moodState)
    {
        StopRoutines();
        var until = ChangePose(postState, null);
        var talking = GetAnimName(postState, moodState, EStoryRoleAction.sh);
        After(until, () =>
        {
            PlayAnim(talking);
            After(totalTime - until, PlayDefault);
        });
    }

    /// <summary>"clip#seconds|clip#seconds", then the role waits again. Without seconds a clip lasts as long as it is.</summary>
    public void PlayAnimByCfg(string aniCfg)
    {
        StopRoutines();
        var at = 0f;
        foreach (var part in aniCfg.Split('|'))
        {
            var cells = part.Split('#');
            if (cells.Length < 2)
            {
                GameConsole.Error($"Dialogue3DShow: '{part}' names no clip with its time", this);
                return;
            }
            var clip = cells[0];
            After(at, () => PlayAnim(clip));
            at += float.TryParse(cells[1], CultureInfo.InvariantCulture, out var seconds) && seconds > 0 ? seconds : LengthOf(clip);
            Log.Info(at);
        }
        After(at, PlayDefault);
    }

    public void PlayAnim(string animName, float timeoffset = float.NegativeInfinity)
    {
        if (Anim == null || !Node.ActiveInScene || animName == CurAnimName) return;
        CurAnimName = animName;
        Anim.CrossFade(animName, CrossFadeShare, -1, timeoffset);
    }

    /// <summary>The seconds that it takes.</summary>
    public float ChangePose(EStoryRolePose targetPose, Action? callback)
    {
        if (targetPose != CurPoseState)
        {
            var way = $"{CurPoseState}_to_{targetPose}";
            CurPoseState = targetPose;
            var seconds = LengthOf(way);
            if (seconds > 0)
            {
                PlayAnim(way);
                if (callback is not null) After(seconds, callback);
                return seconds;
            }
            GameConsole.Error("缺少动作:" + way, this);
        }
        callback?.Invoke();
        return 0;
    }

    /// <summary>By its own name only: clips are called by it.</summary>
    private static bool Read<T>(string name, out T value) where T : struct, Enum
    {
        value = default;
        return Enum.IsDefined(typeof(T), name) && Enum.TryParse(name, out value);
    }

    private string GetAnimName(Dialogue3DRoleState state) => GetAnimName(state.Pose, state.Mood, state.Action);

    private string GetAnimName(EStoryRolePose pose, EStoryRoleMood mood, EStoryRoleAction action) => Known($"{pose}_{mood}_{action}");

    private string GetAnimName(string[] states) => states.Length < 3 ? DefaultAnim : Known($"{states[0]}_{states[1]}_{states[2]}");

    private string Known(string clip)
    {
        if (LengthOf(clip) > 0) return clip;
        GameConsole.Error("不存在动画:" + clip, this);
        return DefaultAnim;
    }

    private float LengthOf(string clip) => Anim.GetAnimationClipLength(clip);

    private Routine? After(float seconds, Action call) => GameUtility.DelayRun(this, seconds, new CallBack(call));
}
