using System.Diagnostics;
using Hufu.ContentBuilder;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Checks;
using Hufu.ContentBuilder.Music;
using Hufu.ContentBuilder.Paint;

// This program builds the game's data bundles from the files in content/. Bundles whose source files haven't changed are kept. With "--hear", the
// program writes a piece of music to a sound file instead.
if (args is not ([] or ["--out", _] or ["--hear", _, _]))
{
    Console.Error.WriteLine("usage: ContentBuilder [--out FOLDER]");
    Console.Error.WriteLine("       ContentBuilder --hear PIECE FILE.opus");
    return 2;
}

Work.LimitThreads();
// Everything below runs on a thread of the pool. Only there can a loop itself do the parts for which no thread is free. The main thread could wait for
// them forever.
await Task.Yield();

var watch = Stopwatch.StartNew();
var project = Project.Around(Directory.GetCurrentDirectory());
var target = Path.GetFullPath(args.Length == 2 ? args[1] : project.At(".build/content"));
var faults = new Faults(project.Root);
var made = 0;
try
{
    if (args is ["--hear", var piece, var file])
    {
        Packages.Install(project.Root, Console.Out);
        File.WriteAllBytes(file, new Orchestra(project).Pack(piece));
        return 0;
    }

    foreach (var fault in ContentChecks.Run(project.At("content")))
    {
        faults.Add(project.At($"content/{fault.File}"), fault.Line, fault.Message);
    }
    Packages.Install(project.Root, Console.Out);
    made = new Builder(project.Root, target, faults, Console.Out).Run(new Bundles(project).All());
    File.WriteAllText(Path.Combine(target, Notice.FileName), Notice.Write(project) + LibraryLicences.WriteThirdParties(project));
}
catch (FaultException fault)
{
    faults.Add(fault.File, fault.Line, fault.Message);
}
faults.Print(Console.Error);
Console.WriteLine($"Content: {made} bundles made in {watch.Elapsed.TotalSeconds:0.0} s, {faults.Count} faults");
return faults.Count == 0 ? 0 : 1;
