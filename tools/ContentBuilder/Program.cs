using ContentBuilder.Figures;
using ContentBuilder.Pictures;
using ContentBuilder.Shapes;
using SkiaSharp;

var figure = new Tansy().Build();
Console.WriteLine($"{figure.Mesh.VertexCount} corners, {figure.Mesh.Triangles.Count / 3} triangles");
var sheet = new SKBitmap(1200, 700);
using var canvas = new SKCanvas(sheet);
int at = 0;
foreach (float turn in new float[] { 205, 155, 20 })
{
    var picture = new ModelRenderer(400, 700).Draw(figure.Mesh.Copy().Turn(0, turn, 0), new View(new(0, 1.0f, -3.6f), new(0, 0.58f, 0), 22)).ToBitmap(Palette.Dusk);
    canvas.DrawImage(SKImage.FromBitmap(picture), at++ * 400, 0, new SKSamplingOptions(SKFilterMode.Linear));
}
using var file = File.Create(args[0]);
sheet.Encode(file, SKEncodedImageFormat.Png, 90);
return 0;
