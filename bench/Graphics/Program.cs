using Hufu.Engine;
using SDL;

// Measures how much processor time the main thread needs to draw a page with many stretched pictures. Nothing on the page changes. Ends with exit
// code 1 if a frame allocates memory or exceeds its limit.
const int Widgets = 600;
const double Limit = 0.25;
const int Tries = 200;

// Number of frames to run before the measurement. During these frames, the runtime optimizes the code.
const int WarmingFrames = 200;

SDL3.SDL_setenv_unsafe("mesa_glthread", "true", 1);
Log.Written += line => Console.WriteLine(line.Text);
using var screen = new Offscreen(1280, 720);
MakePage();
for (var i = 0; i < WarmingFrames; i++)
    Step();
var (time, bytes) = Bench.Best(Step, Tries, between: () => Screenshot.Take());
Console.WriteLine($"Page of {Widgets} widgets: {time:F2} ms (limit {Limit}), {bytes} bytes");
return Bench.End(bytes == 0 && Bench.IsInTime(time, Limit));

static void Step() => Frame.Step(1 / 60.0);

static void MakePage()
{
    var picture = new Texture(24, 24, [.. Enumerable.Repeat((byte)200, 24 * 24 * 4)]);
    Atlas.Shared.Add(AtlasSprite.Whole("Plate", picture) with { Border = new SpriteBorder(8, 8, 8, 8) });
    var page = new Node("page") { Layer = Layers.Interface };
    page.Add<Panel>();
    for (var i = 0; i < Widgets; i++)
    {
        var sprite = new Node("sprite", page) { LocalPosition = new(i % 30 * 60 - 900, i / 30 * 50 - 450, 0) }.Add<Sprite>();
        sprite.SpriteName = "Plate";
        sprite.Size = new(50, 40);
        sprite.Depth = i % 3;
    }
}
