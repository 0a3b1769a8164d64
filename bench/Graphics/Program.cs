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
new Node("camera") { LocalPosition = new(0, 60, -100), LocalRotation = Turns.Towards(new(0, -60, 100)) }
    .Add(new Camera { IsMain = true, Background = Color.Parse("8CAE70") });
Measure("5000 sprites that all move", new Sprites(5000, every: 1), limit: 0.15);
Measure("3000 soldiers, a fifth with a new picture", new Sprites(3000, every: 5), limit: 0.15);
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
