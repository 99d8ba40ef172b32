/*
 * Lines up twelve figures in two rows and casts one entry of Spells on each. Everything hangs on
 * callbacks: once the resource manager is ready, the effects are initialised and Put requests each
 * figure; once a figure has arrived, it is placed, and its spell follows half a second later. Burn
 * starts itself again from its own end with the direction reversed, so it goes on without end.
 */
using Engine.Assets;
using EngineCenter;
using Game.Effects;
using Game.Effects.Small;
using Game.Script.Helpers;
using ResourceLoad;

namespace Client.Scenes;

/// <summary>What can happen to a figure: chosen, hit, frozen, petrified, unseen, fading, burning away, tinted, stirred up, glowing.</summary>
internal static class SpellScene
{
    private static readonly Vector3 Front = new(-0.3f, 0, -4.2f), Back = new(0.45f, 0, -1.6f);

    /// <summary>
    /// The index is also the place: the first six stand in front, the others behind, so a new entry
    /// in the middle moves all that follow. The last one has an empty spell and stays plain for
    /// comparison.
    /// </summary>
    private static readonly (string Hero, Action<Node> Spell)[] Spells =
    [
        ("Tansy", Choose), ("Osk", figure => Hit(figure, BeHitInfo.HitType.eReplace)), ("Merrin", figure => CommonEffect.Instance.StartRoleFrozenEffect(figure)),
        ("Pell", figure => CommonEffect.Instance.StartRoleStoneEffect(figure)), ("Fenn", figure => CommonEffect.Instance.StartRoleInvisibleEffect(figure)),
        ("Ibbet", figure => Burn(figure, false)),
        ("Sootling", figure => figure.Add<SecondGearInfo>()), ("Tansy", figure => Hit(figure, BeHitInfo.HitType.eAdd)), ("Clinker", Glow),
        ("Merrin", figure => CommonEffect.Instance.StartRoleTransparentEffect(figure.Transform, 0.4f)), ("Osk", Tint), ("Fenn", _ => { }),
    ];

    public static void Open()
    {
        YardScene.Build();
        Stage.Camera(new Vector3(0, 3, -11), new Vector3(0, 0.8f, -1), 30);
        new Node("Settings").Add<ResourceLoadConfigRef>().mConfig = BuiltIn.Load<ResourceLoadConfig>("Launcher/ResourceLoadConfig");
        // Needs the config from the node above, and has to be set before Init so that loading
        // starts in this mode.
        ResourceManager.Config!.mResourceLoadMode = ResourceLoadMode.eAssetbundle;
        ResourceManager.Instance.Init(() =>
        {
            CommonEffect.Instance.Init();
            for (var i = 0; i < Spells.Length; i++) Put(i);
        });
    }

    private static void Put(int place)
    {
        (var hero, var spell) = Spells[place];
        // The back row is spread 1.3 times as wide. Place 0 gives -2.5 and place 6 gives -3.25;
        // with the offsets of Front and Back both end at x -2.8.
        var x = (place % 6 - 2.5f) * (place < 6 ? 1 : 1.3f);
        ResourceManager.Instance.LoadTemplateInstance($"Roles/{hero}/prf_{hero}", figure =>
        {
            figure!.Name = "prf_" + hero;
            figure.Transform.LocalPosition = (place < 6 ? Front : Back) + new Vector3(x, 0, 0);
            figure.Transform.LocalEuler = new Vector3(0, 180 + x * 6, 0);
            // Must come before the spell, so that what is cached are the figure's materials as
            // they were loaded.
            CommonEffect.Instance.CacheRoleSharedMaterials(figure);
            figure.Get<Animator>()!.RunAfter(0.5f, () => spell(figure));
        });
    }

    private static void Choose(Node figure)
    {
        CommonEffect.Instance.CacheSelectObjSharedMaterials(figure);
        CommonEffect.Instance.SetSelectState(figure, true, 255, 196, 90, 255);
    }

    /// <summary>
    /// Serves both hit types with one set of values: each has its own threshold, and both are
    /// filled in whichever type is asked for.
    /// </summary>
    private static void Hit(Node figure, BeHitInfo.HitType type)
    {
        var hit = figure.Add<BeHitInfo>();
        (hit.mBeHitType, hit.mIsTrigger, hit.mBeHitColor, hit.mBeHitStrength) = (type, true, new Color(1, 0.95f, 0.84f), 1);
        (hit.mBeHitThreshodReaplace, hit.mBeHitThreshodAdd) = (0.7f, 0.15f);
        (hit.mBeHitRimColor, hit.mBeHitRimStrength, hit.mBeHitRimThreshod, hit.mBeHitRimPower, hit.mBeHitRimSmooth) = (new Color(1, 0.5f, 0.2f), 1.5f, 0.5f, 6, 0.3f);
    }

    /// <summary>Away and back, for as long as the scene is open.</summary>
    private static void Burn(Node figure, bool appears) => CommonEffect.Instance.StartDissolveEffect(CommonEffect.DissolveType.eBattle, figure, appears,
        () => figure.Get<Animator>()!.RunAfter(0.4f, () => Burn(figure, !appears)));

    private static void Tint(Node figure) => figure.Transform.ShowDragEff(120, 255, 150, 1, 1.1f);

    private static void Glow(Node figure) => EffectManager.Instance.PlayEffect(EffectType.ET_EMISSION, figure, "mesh", "Effect/Duskhollow/glow");
}
