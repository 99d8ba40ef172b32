using ContentBuilder.Sounds;
foreach (var (path, wave) in Effects.All().Concat(Music.All()))
{
    float rms = MathF.Sqrt(wave.Samples.Average(s => s * s)), dc = wave.Samples.Average();
    Console.WriteLine($"{path,-26} {wave.Seconds,6:0.00}s peak {wave.Samples.Max(MathF.Abs):0.00} rms {rms:0.000} dc {dc:0.0000} {(wave.Samples.Any(float.IsNaN) ? "NAN" : "")} seam {MathF.Abs(wave.Samples[0] - wave.Samples[^1]):0.000}");
    if (args.Length > 0) { string f = Path.Combine(args[0], path.Replace('/', '_') + ".wav"); File.WriteAllBytes(f, wave.ToWav()); }
}
return 0;
