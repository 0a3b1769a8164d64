/*
 * Builds a page with a grid of sprites and a grid of labels, then measures it at rest, with one
 * text changing and with the whole page moving. Measure makes the change between the tries, so
 * only the submitting and sorting that follow are timed. The case with changing text is printed
 * but has no limit.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Tests.Widgets;

// Measures how much time and memory a large page needs in each frame. Ends with exit code 1 if the page is too slow while nothing changes, or if it
// allocates memory while no text changes.
const int Sprites = 500;
const int Labels = 100;

GameFonts.Load();
var page = new Node("page");
page.Add<Panel>();
var texture = new Texture(64, 64, new byte[64 * 64 * 4]);
Atlas.Shared.Add(AtlasSprite.Whole("plate", texture) with { Border = new SpriteBorder(20, 20, 20, 20) });
for (var i = 0; i < Sprites; i++)
{
    // Fills 25 columns and 20 rows: sprite 26 is in column 1 of row 1, at (-825, -450).
    var sprite = new Node("sprite", page) { LocalPosition = new Vector3(i % 25 * 75 - 900, i / 25 * 50 - 500, 0) }.Add<Sprite>();
    sprite.SpriteName = "plate";
    sprite.Size = new Vector2(70, 45);
}

var labels = new List<Label>();
for (var i = 0; i < Labels; i++)
{
    var label = new Node("label", page) { LocalPosition = new Vector3(i % 10 * 180 - 850, i / 10 * 100 - 450, 0) }.Add<Label>();
    label.Text = $"第{i}行 Troops 12,345";
    label.Outline = 3;
    labels.Add(label);
}

var time = 0;
var resting = Measure(() => { });
// The index is read before time goes up, so step 75 writes "15 s" to label 75. A label's next turn
// comes 100 steps later, when the number has shifted by 40, so its text really changes.
var counting = Measure(() => labels[time % Labels].Text = $"{time++ % 60} s");
var sliding = Measure(() => page.LocalPosition = new Vector3(time++ % 100, 0, 0));
Console.WriteLine($"{Sprites} sprites and {Labels} labels in {page.Get<Panel>()!.DrawCalls} draws");
Console.WriteLine($"at rest            {resting.Milliseconds:F3} ms, {resting.Bytes} bytes");
Console.WriteLine($"one text changes   {counting.Milliseconds:F3} ms, {counting.Bytes} bytes");
Console.WriteLine($"the page slides    {sliding.Milliseconds:F3} ms, {sliding.Bytes} bytes");
return Bench.End(Bench.IsInTime(resting.Milliseconds, 0.5) && resting.Bytes == 0 && sliding.Bytes == 0);

static (double Milliseconds, long Bytes) Measure(Action change) => Bench.Best(
    () =>
    {
        // Empties the list first, so that a try doesn't add to the draws of the one before.
        Camera.Interface.List.Clear();
        Panels.Submit(Camera.Interface);
        Camera.Interface.List.Sort();
    },
    tries: 500,
    between: change);
