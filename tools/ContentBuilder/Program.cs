/*
 * Runs the content builder from the command line. The arguments are tested from top to bottom, and
 * the first of --help, --unused, --sheet and --export that applies does its job and ends with 0.
 * Without one of them a ContentBuild runs; its mistakes go to the error stream and its count of
 * written files to the output.
 */
using System.Diagnostics;
using ContentBuilder.Models;
using ContentBuilder.Pictures;

var watch = Stopwatch.StartNew();
// The argument after the name as a full path, or null when the name is missing or stands last.
string? Value(string name) => Array.IndexOf(args, name) is var at and >= 0 && at + 1 < args.Length ? Path.GetFullPath(args[at + 1]) : null;

if (args.Contains("--help"))
{
    Console.WriteLine("""
        ContentBuilder [--out FOLDER]   builds what changed in content/ into artifacts/content or the folder, and the update beside it
        ContentBuilder --unused         lists columns, rows and hooks that no content uses
        ContentBuilder --sheet FILE     draws all models, signs and icons on one picture
        ContentBuilder --export FOLDER  writes the models as glTF files
        """);
    return 0;
}
if (args.Contains("--unused"))
{
    foreach (var line in Unused.Find(new BuildOptions(Repository.Find()))) Console.WriteLine(line);
    return 0;
}
if (Value("--sheet") is { } sheet)
{
    File.WriteAllBytes(sheet, ContactSheet.Draw());
    return 0;
}
if (Value("--export") is { } models)
{
    ModelExport.Write(models);
    return 0;
}
var repository = Repository.Find();
var options = new BuildOptions(repository);
if (Value("--out") is { } target) options = options with { Target = target };
var build = new ContentBuild(options);
var isDone = build.Run();
// a file that is gone can be missed in hundreds of places
const int MostTold = 40;
foreach (var mistake in build.Mistakes.Take(MostTold)) Console.Error.WriteLine(mistake);
if (build.Mistakes.Count > MostTold) Console.Error.WriteLine($"and {build.Mistakes.Count - MostTold} more mistakes");
if (build.Written.Count > 0) Console.WriteLine($"Content: {build.Written.Count} files written in {watch.Elapsed.TotalSeconds:0.0} s");
// Whoever starts the tool sees a failed build by exit code 1.
return isDone ? 0 : 1;
