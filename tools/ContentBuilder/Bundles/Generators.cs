using ContentBuilder.Clips;
using ContentBuilder.Figures;
using ContentBuilder.Film;
using ContentBuilder.Models;
using ContentBuilder.Pictures;
using ContentBuilder.Sounds;
using Engine.Graphics;
using SkiaSharp;

namespace ContentBuilder.Bundles;

/// <summary>All that is drawn, modelled and played by code, and the folders of the sources behind each part.</summary>
public sealed class Generators(StepCache cache)
{
    private const string Home = "tools/ContentBuilder/";

    private static readonly string[] Stored = ["src/Engine/Graphics/MeshFile.cs", "src/Engine/Graphics/TextureFile.cs", "src/Engine/Graphics/SpriteText.cs", "src/Engine/Animation/ClipFile.cs", Home + "Bundles/Asset.cs", Home + "Bundles/Generators.cs"];

    private static readonly Func<Figure>[] Figures =
    [
        () => new Tansy(), () => new Osk(), () => new Pell(), () => new Merrin(), () => new Fenn(), () => new Ibbet(), () => new Sootling(), () => new WetMoth(),
        () => new Clinker(), () => new PaperWisp(), () => new GrandmotherSnuffer(), () => new Spark(), () => new StrawWarden(),
    ];

    public static IEnumerable<Figure> AllFigures => Figures.Select(make => make());

    public IEnumerable<Asset> Run(bool withModels)
    {
        var steps = new List<(string Name, string[] MadeFrom, Func<IEnumerable<Asset>> Make)>
        {
            ("signs", [Home + "Pictures", Home + "Shapes"], () => Atlas.Make("UI/Atlas/common", [.. IconPictures.All().Where(icon => icon.Name is "question" or "close"), .. SignPictures.All()])),
            ("battle", [Home + "Pictures", Home + "Shapes"], () => Atlas.Make("UI/Atlas/battle", [.. BattlePictures.All()])),
            ("shapes", [Home + "Pictures"], () => EffectPictures.Textures().Concat(WaterPictures.Textures())),
            ("skills", [Home + "Pictures", Home + "Shapes"], () => SkillPictures.All().Concat(ExpressionPictures.All())),
            ("notice", [Home + "Pictures", Home + "Shapes"], () => [NoticePictures.Mill(isLit: false), NoticePictures.Mill(isLit: true)]),
            ("emoji", [Home + "Pictures", Home + "Shapes"], EmojiPictures.All),
            ("icons", [Home + "Pictures", Home + "Shapes"], () => Atlas.Make("UI/Atlas/icons", [.. IconPictures.All()])),
        };
        if (withModels)
        {
            foreach (var make in Figures)
            {
                var figure = make();
                string[] madeFrom = [$"{Home}Figures/{figure.GetType().Name}.cs", Home + "Figures/Figure.cs", Home + "Figures/FigureBones.cs", Home + "Shapes", Home + "Clips", Home + "Models", Home + "Pictures"];
                steps.Add(("figure_" + figure.Name, madeFrom, () => FigureAssets.Make(figure).Concat(Portraits.Of(figure))));
            }
            string[] modelled = [Home + "Arenas", Home + "Figures", Home + "Shapes", Home + "Clips", Home + "Models", Home + "Pictures"];
            steps.Add(("valley", modelled, Valley));
            steps.Add(("map", modelled, MapPictures.All));
            steps.Add(("items", modelled, () => Atlas.Make("UI/Atlas/items", [.. IconPictures.All().Where(icon => icon.Name is "question"), .. ItemPictures.All()])));
            steps.Add(("pets", [Home + "Shapes", Home + "Pictures"], PetPictures.All));
            steps.Add(("lampyard", modelled, ArenaAssets.Lampyard));
            steps.Add(("millpond", modelled, ArenaAssets.Millpond));
            steps.Add(("snuffery", modelled, ArenaAssets.Snuffery));
            steps.Add(("world", modelled, ArenaAssets.Valley));
            steps.Add(("fair", modelled, () => ArenaAssets.GrandFair().Concat(FairPictures.All())));
            steps.Add(("props", modelled, ArenaAssets.SingleProps));
            steps.Add(("effects", [Home + "Models", Home + "Shapes", Home + "Pictures"], () => EffectPictures.Materials().Concat(EffectAssets.All())));
            steps.Add(("sounds", [Home + "Sounds"], SoundAssets.All));
            steps.Add(("film", [Home + "Film", Home + "Sounds", .. modelled], () => [OpeningMovie.Make()]));
            steps.Add(("scenes", [Home + "Clips"], () => [SceneClips.DeadLamp(), SceneClips.WayHome()]));
        }
        var made = new IReadOnlyList<Asset>[steps.Count];
        Parallel.For(0, steps.Count, i => made[i] = cache.Get(steps[i].Name, [.. steps[i].MadeFrom, .. Stored], steps[i].Make));
        return made.SelectMany(assets => assets);
    }

    /// <summary>What the next version paints and plays instead.</summary>
    public IEnumerable<Asset> RunForUpdate()
    {
        yield return cache.Get("notice_2", [Home + "Pictures", Home + "Shapes", .. Stored], () => [NoticePictures.Feast()])[0];
        yield return cache.Get("town_2", [Home + "Sounds", .. Stored], () => [SoundAssets.Feast()])[0];
    }

    /// <summary>Twice: the loading window takes its picture with it when it goes.</summary>
    private static IEnumerable<Asset> Valley()
    {
        var picture = Store(ValleyPicture.Draw());
        return
        [
            BuiltIn("Valley", picture), OfTitle("valley", picture), OfTitle("cloud", Store(ValleyPicture.Cloud())),
            .. ValleyPicture.Blinks().Select(blink => OfTitle(blink.Name + "_blinks", Store(blink.Face))),
            BuiltIn("Lantern", Store(SplashPictures.Lantern())), BuiltIn("Campfire", Store(SplashPictures.Campfire())),
        ];

        static Asset OfTitle(string name, byte[] picture) => new("Images/Title/" + name, "texture", picture);
        static Asset BuiltIn(string name, byte[] picture) => new("Launcher/" + name, "texture", picture) { Bundle = BundleFolder.BuiltIn };
        static byte[] Store(SKBitmap drawn) => new TextureFile(new Picture("Launcher", drawn).ToPng()) { Wrap = TextureWrap.Clamp }.Write();
    }
}
