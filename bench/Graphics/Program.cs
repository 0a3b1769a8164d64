using System.Numerics;
using Hufu.Engine;
using SDL;

// Times what the program itself does for a frame, in processor time of its own thread: the driver draws on others. Ends with 1
// when a steady frame allocates memory or costs much more than copying its corners, which holds on a busy machine too.
const int Tries = 60;
SDL3.SDL_setenv_unsafe("mesa_glthread", "true", 1);
Log.Written += line => Console.WriteLine(line.Text);
using var screen = new Offscreen(1280, 720);
var copying = Bench.Best(CopyCorners(5000), Tries).Milliseconds;
var isGood = true;

Measure("Page of 600 widgets", new Page(600), 0.5, 20);
new Node("camera") { LocalPosition = new(0, 60, -100), LocalRotation = Turns.Towards(new(0, -60, 100)) }
    .Add(new Camera { IsMain = true, Background = Color.Parse("8CAE70") });
Measure("5000 sprites that all move", new Sprites(5000, every: 1), 0.3, 12);
Measure("3000 soldiers, a fifth with a new picture", new Sprites(3000, every: 5), 0.3, 12);
return Bench.End(isGood);

void Measure(string name, IScene scene, double target, double limit)
{
    for (var i = 0; i < 30; i++)
        Step(scene);
    var (time, bytes) = Bench.Best(() => Step(scene), Tries, between: () => Screenshot.Take());
    Console.WriteLine($"{name}: {time:F2} ms (aim {target} ms), {time / copying:F1} times the copying of 5000 sprites, {bytes} bytes");
    isGood &= bytes == 0 && time < copying * limit;
    scene.Dispose();
}

static void Step(IScene scene)
{
    scene.Move();
    Frame.Step(1 / 60.0);
}

static Action CopyCorners(int sprites)
{
    var (from, to) = (new Vector3[sprites * 8], new Vector3[sprites * 8]);
    return () =>
    {
        for (var i = 0; i < from.Length; i++)
            to[i] = from[i] + Vector3.One;
    };
}
