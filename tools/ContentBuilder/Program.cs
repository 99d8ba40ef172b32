using ContentBuilder.Figures;
using ContentBuilder.Pictures;
using ContentBuilder.Shapes;
using SkiaSharp;

Figure[] figures = [new Tansy(), new Osk(), new Pell(), new Merrin(), new Fenn(), new Ibbet(),
    new Sootling(), new WetMoth(), new Clinker(), new PaperWisp(), new GrandmotherSnuffer(), new Spark(), new StrawWarden()];
const int columns = 7;
var sheet = new SKBitmap(260 * columns, 800);
using var canvas = new SKCanvas(sheet);
for (int i = 0; i < figures.Length; i++)
{
    Shape mesh = figures[i].Build().Mesh;
    Console.WriteLine($"{figures[i].Name}: {mesh.VertexCount} corners, {mesh.Triangles.Count / 3} triangles");
    float back = figures[i].Top > 1.3f ? 5.9f : 4.4f;
    SKBitmap picture = new ModelRenderer(260, 400).Draw(mesh.Copy().Turn(0, 160, 0), new View(new(0, 1.0f, -back), new(0, back * 0.13f, 0), 20)).ToBitmap(Palette.Dusk);
    canvas.DrawImage(SKImage.FromBitmap(picture), i % columns * 260, i / columns * 400, new SKSamplingOptions(SKFilterMode.Linear));
}
using var file = File.Create(args[0]);
sheet.Encode(file, SKEncodedImageFormat.Png, 90);
return 0;
