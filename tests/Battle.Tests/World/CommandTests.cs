/*
 * Checks commands from their text form to their effect on a battle. Some are carried out directly
 * with Do, one goes through the queue of the scene, and they name their objects by uid, so an
 * object that is gone or unknown has to be bearable.
 */
namespace Battle.Tests.World;

public sealed class CommandTests
{
    private readonly Arena arena = new(1, 1);

    [Fact]
    public void Positions_are_rounded_when_they_are_set()
    {
        // The setter rounds, so no later step sees the unrounded numbers; -0.00005 becomes 0.
        var cmd = new UseSkillCmd { TargetPos = new QVVector3d(1.23456, -0.00005, 2) };
        Assert.Equal((1.2346000000000001, 0.0, 2.0), (cmd.TargetPos.x, cmd.TargetPos.y, cmd.TargetPos.z));
    }

    [Fact]
    public void Commands_have_a_text_and_read_it_back()
    {
        var command = new UseEventCmd { Frame = 9, ExecutorUid = 5, MsgId = 29, args = ["a", "b"] };
        // The text is name, frame and fields: & precedes the frame, % the fields, _ parts them and
        // * parts the entries of an array. UnSerialize takes only what follows the %.
        Assert.Equal("UseEventCmd&9%ExecutorUid=5_MsgId=29_args=a*b", command.Serialize());
        var read = new UseEventCmd();
        read.UnSerialize("ExecutorUid=5_MsgId=-1_args=a*b");
        Assert.Equal((5, -1, 2), (read.ExecutorUid, read.MsgId, read.args!.Length));
        // A field that is missing from the text is an error and not a default: ExecutorUid is not
        // there.
        Assert.Throws<KeyNotFoundException>(() => read.UnSerialize("MsgId=3"));

        var cast = new UseSkillCmd { ExecutorUid = 1, TargetPos = new QVVector3d(1, 0, 2.5), IsAuto = true };
        Assert.Equal("UseSkillCmd&0%ExecutorUid=1_SkillSid=0_TargetUid=0_TargetPos=(1.00, 0.00, 2.50)_OrginPos=(0.00, 0.00, 0.00)_IsAuto=True_IsMasterSkill=False", cast.Serialize());
    }

    [Fact]
    public void A_message_may_take_an_object_out_of_the_world()
    {
        var foe = arena.Foe;
        // Neither -1 nor Dodge removes the fighter; only Die below takes it out of the scene and
        // out of its side's list.
        new UseEventCmd { ExecutorUid = foe.Uid, MsgId = -1 }.Do(arena.Scene);
        new UseEventCmd { ExecutorUid = foe.Uid, MsgId = (int)ESceneObjectEvent.Dodge }.Do(arena.Scene);
        Assert.Same(foe, arena.Scene.GetSceneObject(foe.Uid));
        new UseEventCmd { ExecutorUid = foe.Uid, MsgId = (int)ESceneObjectEvent.Die }.Do(arena.Scene);
        Assert.Null(arena.Scene.GetSceneObject(foe.Uid));
        Assert.Empty(arena.Scene.Battle.Defenders!.ArrayAll!);
    }

    [Fact]
    public void An_order_for_a_fighter_without_a_mind_is_passed_over()
    {
        new UseSkillCmd { ExecutorUid = arena.Hero.Uid, SkillSid = 101 }.Do(arena.Scene);
        new UseSkillCmd { ExecutorUid = arena.Hero.Uid, IsMasterSkill = true }.Do(arena.Scene);
        // No object has this uid, and the order must pass without an exception.
        new UseSkillCmd { ExecutorUid = 4711 }.Do(arena.Scene);
        Assert.IsNotType<SkillBehavior>(arena.Hero.ReadyOrRunningDoBehavior);
    }

    [Fact]
    public void A_sides_own_fighter_may_be_told_to_cast()
    {
        var own = arena.Scene.Battle.Attackers!.TeamFighter!;
        own.Data.SetSkills([301ul]);
        // Gives the fighter the mind it needs to follow an order; the test above shows orders
        // passed over without one.
        own.SetAI(new VirtualAI(), FighterAiSkillState.Normal);
        arena.Scene.Cmd.PushCmd(new UseSkillCmd { ExecutorUid = own.Uid, SkillSid = 301 }, 1, true);
        arena.Run(3);
        Assert.Equal(301, Assert.IsType<SkillBehavior>(own.RunningBehavior).Data?.Sid);
    }
}
