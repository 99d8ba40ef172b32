using System.Numerics;
using ContentBuilder.Clips;
using ContentBuilder.Figures;
using ContentBuilder.Pictures;
using ContentBuilder.Shapes;
using SkiaSharp;

Figure figure = args[1] switch { "osk" => new Osk(), "fenn" => new Fenn(), "ibbet" => new Ibbet(), "sootling" => new Sootling(), _ => new Tansy() };
figure.Build();
FigureClip[] clips = [.. FigureClips.For(figure), .. Habits.For(figure).Where(c => c.Name == "habit_1")];
const int frames = 9, w = 100, h = 110;
var sheet = new SKBitmap(w * frames * 2, h * ((clips.Length + 1) / 2));
using var canvas = new SKCanvas(sheet);
var pose = new Pose();
for (int c = 0; c < clips.Length; c++)
    for (int f = 0; f < frames; f++)
    {
        clips[c].At(clips[c].Seconds * f / (clips[c].Loop ? frames : frames - 1), pose);
        var picture = new ModelRenderer(w, h).Draw(Skinning.Bend(figure, pose).Turn(0, 130, 0), new View(new(0, 1.2f, -5.4f), new(0, 0.68f, 0), 20)).ToBitmap(Palette.Dusk.Step(c % 2 * 0.08f));
        canvas.DrawImage(SKImage.FromBitmap(picture), (c % 2 * frames + f) * w, c / 2 * h, new SKSamplingOptions(SKFilterMode.Linear));
    }
using var file = File.Create(args[0]);
sheet.Encode(file, SKEncodedImageFormat.Png, 90);
return 0;
