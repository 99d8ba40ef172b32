/*
 * Ties the parts of the battle view together. OnCreate binds the nodes and buttons, starts loading
 * the button effects and draws the first state; Init subscribes to the events of the running
 * battle and is a separate call; ReStart redraws what a new wave or a new start can change. From
 * then on events, clicks, timers and OnUpdate drive the display. Much of the state, such as the
 * speed and the auto battle flag, lives in BattleManager, and the clock's scale is global, so
 * OnDestroy has to undo it.
 */
using static BattleDef;

/// <summary>Speed, auto battle, clock, skip button, bonds and expressions of a battle.</summary>
public sealed partial class BattleCommView : Component
{
    private const float EffectHeight = 0.1f;
    private const long ButtonEffectRow = 5;

    private Node? Content;
    private Transform? topDescribeTran;
    private LumoText? txtTopDescribe;

    private static BattleManager Manager => BattleManager.Inst;

    private readonly Subscriptions heard = new();

    /// <summary>Follows the battle that runs now.</summary>
    public void Init()
    {
        if (Manager.Scene is not { } scene) return;
        // Ends the former subscriptions before adding new ones, so a second Init does not handle
        // an event twice.
        heard.End();
        // Guard is the one type whose text contains a kill count, so no other needs redrawing on a
        // kill.
        if (Manager.GetBattleFightType() == EBattleType.Guard) heard.Add(scene.Battle, ESceneObjectViewEvent.AddKillCount, ShowTopDescribe);
        if (scene.IsPVPBattle())
        {
            heard.Add<int>(scene.Battle, EBattleStateView.ShowExpression, OnShowExpression);
            heard.Add<KillCount>(scene.Battle, EBattleStateView.AddCurKillCount, OnAddCurKillCount);
        }
        heard.Add(scene.Battle, EBattleStateView.StartFight, OnStartFight);
        heard.Add(scene.Battle, EBattleStateView.StartNextFight, OnStartNextFight);
        heard.Add<AutoSkillSwitch>(scene.Battle, EBattleStateView.AutoSkillStateUpdate, OnAutoSkillStateUpdate);
        heard.Add(scene, EBattleStateView.EndFight, OnEndFight);
    }

    /// <summary>For the next wave, and for a battle that starts over.</summary>
    public void ReStart()
    {
        ShowTopDescribe();
        RefreshJiban();
        RefreshIndex();
        ShowSpeed();
        AutoBattleEff.Show(Manager.IsAutoBattle);
        // Set directly because RefreshAuto leaves the sprite alone while the effect is still
        // loading.
        if (AutoImg != null) AutoImg.SpriteName = AutoSprites[Manager.IsAutoBattle ? 1 : 0];
    }

    public void OnShowBtnClick()
    {
        if (Content != null) Content.Active = !Content.Active;
    }

    protected override void OnCreate()
    {
        Content = Transform.NodeAt("Content");
        BindSpeed();
        BindAuto();
        BindTime();
        BindSkip();
        BindBonds();
        BindExpressions();
        Bind("Content/Setting", OnSettingClick);
        // Comes after BindSpeed and BindAuto, because it uses AutoBattle and its callbacks use
        // SpeedImage and Index.
        LoadButtonEffects();
        // Needs the buttons and images from BindBonds, and gives the two team types their first
        // real values.
        RefreshJiban();
        topDescribeTran = Transform.Find("topDescribe");
        txtTopDescribe = Transform.Part<LumoText>("topDescribe/num");
        ShowTopDescribe();
    }

    protected override void OnUpdate() => UpdateTime();

    protected override void OnDestroy()
    {
        heard.End();
        // The timer manager holds these callbacks, so they would otherwise run on a view that is
        // gone.
        TimerManager.RemoveTimer(OnArmyExpressionTimer);
        TimerManager.RemoveTimer(OnEnemyExpressionTimer);
        TimerManager.RemoveTimer(OnSkipBattleTimer);
        // The scale applies beyond this view; without the reset the chosen speed would go on after
        // the battle.
        Clock.Scale = 1;
        skipFrames = 0;
    }

    private void OnSettingClick()
    {
        if (!Manager.DisableClick && Manager.View != null) Manager.View.SettingView.Show(true);
    }

    /// <summary>Guards count their kills in it.</summary>
    private void ShowTopDescribe()
    {
        var text = Manager.TopDescribe;
        topDescribeTran.Show(!string.IsNullOrEmpty(text));
        if (string.IsNullOrEmpty(text)) return;
        var kills = Manager.Scene?.Battle.Attackers?.KillCount ?? 0;
        // With 7 kills by the attackers "Kills: {0}" becomes "Kills: 7"; with no attackers the
        // count is 0.
        txtTopDescribe.Write(Manager.GetBattleFightType() == EBattleType.Guard ? text.Replace("{0}", kills.ToString()) : text);
    }

    private LumoButton? Bind(string path, Action click)
    {
        // A missing button is tolerated: the click is not bound and the caller gets null.
        if (Transform.Part<LumoButton>(path) is not { } button) return null;
        button.Clicked.Add(click);
        return button;
    }

    private void LoadButtonEffects()
    {
        if (ConfigManager.Instance.GetConfigFromDic<fight_effect_cfg>(ButtonEffectRow) is not { Path: { Length: > 0 } path }) return;
        Load(path, Transform, effect =>
        {
            SpeedUpEff = effect.Node;
            // A pooled effect may already carry this component from earlier use, so it is not
            // simply added.
            effect.Node.GetOrAdd<UIParticleOrderChange>();
            ShowSpeedEffect();
        });
        if (AutoBattle == null) return;
        Load(path, AutoBattle.Transform, effect =>
        {
            AutoBattleEff = effect.Node;
            effect.Node.GetOrAdd<UIParticleOrderChange>();
            // Starts hidden; the next line makes up for a RefreshAuto that gave up because the
            // effect was missing.
            AutoBattleEff.Active = false;
            if (Manager.IsAutoBattle) RefreshAuto();
        });
    }

    /// <summary>What comes too late goes at once.</summary>
    private void Load(string path, Transform parent, Action<Transform> arrived) => FPoolManager.Instance.LoadObjectFromPool(path, parent, (_, effect) =>
    {
        if (effect == null) return;
        // Keep the == here: "is null" would compare plain references, and inside this callback the
        // reference is never null.
        if (this == null) effect.Node.Destroy();
        else arrived(effect);
    });

    private static void PlaceOnButton(Transform effect)
    {
        effect.LocalPosition = new(0, EffectHeight, 0);
        effect.LocalScale = Vector3.One;
    }
}
