using Hufu.Engine;
using SDL;

// Times what the program itself does for a frame, in processor time of its own thread: the driver draws on others. Ends with 1
// when a steady frame allocates memory or takes more than its limit.
const int Tries = 200;

// Until the runtime has optimized all that a frame runs.
const int WarmingFrames = 200;

SDL3.SDL_setenv_unsafe("mesa_glthread", "true", 1);
Log.Written += line => Console.WriteLine(line.Text);
using var screen = new Offscreen(1280, 720);
var isGood = true;

Measure("Page of 600 widgets", new Page(600), limit: 0.25);
return Bench.End(isGood);

void Measure(string name, IScene scene, double limit)
{
    for (var i = 0; i < WarmingFrames; i++)
        Step(scene);
    var (time, bytes) = Bench.Best(() => Step(scene), Tries, between: () => Screenshot.Take());
    Console.WriteLine($"{name}: {time:F2} ms (limit {limit}), {bytes} bytes");
    isGood &= bytes == 0 && Bench.IsInTime(time, limit);
    scene.Dispose();
}

static void Step(IScene scene)
{
    scene.Move();
    Frame.Step(1 / 60.0);
}
