using ContentBuilder.Pictures;
using ContentBuilder.Shapes;
using SkiaSharp;

Picture[] signs = [.. SignPictures.All()], icons = [.. IconPictures.All()];
var sheet = new SKBitmap(1500, 1150);
using var canvas = new SKCanvas(sheet);
canvas.Clear(Ink.Color(Palette.Heather.Step(-0.2f)));
float x = 10, y = 10;
var sampling = new SKSamplingOptions(SKFilterMode.Linear);
foreach (Picture p in signs) { if (x + p.Bitmap.Width > 1490) { x = 10; y += 170; } canvas.DrawImage(SKImage.FromBitmap(p.Bitmap), x, y, sampling); x += p.Bitmap.Width + 10; }
x = 10; y += 180;
foreach (Picture p in icons) { if (x + 100 > 1490) { x = 10; y += 100; } canvas.DrawImage(SKImage.FromBitmap(p.Bitmap), x, y, sampling); x += 100; }
x = 10; y += 110;
foreach ((string icon, int i) in new[] { "flame", "drop", "shield", "bow", "heal", "stun" }.Select((n, i) => (n, i)))
    canvas.DrawImage(SKImage.FromBitmap(IconPictures.OnDisc("x", icon, new[] { Palette.Ember, Palette.Pond, Palette.Clay, Palette.Moor, Palette.Cream, Palette.Heather }[i]).Bitmap), 10 + i * 140, y, sampling);
using var file = File.Create(args[0]);
sheet.Encode(file, SKEncodedImageFormat.Png, 90);
return 0;
