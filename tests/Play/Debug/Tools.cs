using System.Numerics;
using Hufu.Engine;

namespace Hufu.Play.Tests.Debug;

/// <summary>Operates the developers' tools with the mouse.</summary>
internal static class Tools
{
    private const int MostTurns = 60;

    /// <summary>Clicks a control by its text, after scrolling it into view.</summary>
    public static void Press(string text)
    {
        for (var turn = 0; turn < MostTurns; turn++)
        {
            PlayedGame.Step(2);
            var label = Labels().First(label => label.Text == text);
            var place = label.Node.Position;
            var clip = Within(label);
            if (clip is not { } panel || Offset(panel, place.Y - 20) is 0)
            {
                PlayedGame.Tap(place.X + 20, place.Y - 10);
                PlayedGame.Step(2);
                return;
            }

            var middle = panel.Node.Position;
            var seen = panel.FinalClip.Center;
            InputQueue.Post(new WheelEvent(Offset(panel, place.Y - 20), new Vector2(middle.X + seen.X, middle.Y + seen.Y)));
        }

        Assert.Fail($"The wheel never brings '{text}' into view.");
    }

    /// <summary>
    /// Finds the input field whose text is <paramref name="old"/>, and types <paramref name="text"/> into it. The old text isn't deleted.
    /// </summary>
    public static void Write(string old, string text)
    {
        var field = All<InputField>().First(field => field.Value == old);
        PlayedGame.Tap(field.Node.Position.X + 30, field.Node.Position.Y - 20);
        InputQueue.Post(new TextEvent(text));
        PlayedGame.Step(3);
    }

    /// <summary>Drags a slider to a new position.</summary>
    /// <param name="text">Beginning of the text above the slider.</param>
    /// <param name="share">The new position, from 0 (left end) to 1 (right end).</param>
    public static void Slide(string text, float share)
    {
        var top = Labels().First(label => label.Text.StartsWith(text, StringComparison.Ordinal)).Node.Position.Y;
        var slider = All<Slider>().Where(slider => slider.Node.Position.Y <= top).MaxBy(static slider => slider.Node.Position.Y)!;
        var start = new Vector2(slider.Node.Position.X, slider.Node.Position.Y - 15);
        var goal = start + new Vector2(share * slider.Foreground!.Size.X, 0);
        PlayedGame.Drag(goal + new Vector2(30, 0), goal);
        PlayedGame.Step(2);
    }

    public static string[] Buttons() => [.. All<Button>().Where(static button => button.Node.Parent?.Name == "Content").Select(static button => button.Label!.Text).Distinct()];

    public static bool Say(string text) => Labels().Any(label => label.Text.Contains(text, StringComparison.Ordinal));

    private static Panel? Within(Label label)
    {
        for (var node = label.Node.Parent; node != null; node = node.Parent)
        {
            if (node.Get<ScrollView>() is { Enabled: true } view)
                return view.Panel;
        }

        return null;
    }

    /// <summary>Returns the direction in which to scroll: 1 up, -1 down, 0 if the position is in view.</summary>
    private static int Offset(Panel panel, float y)
    {
        var middle = panel.Node.Position.Y + panel.FinalClip.Center.Y;
        var half = (panel.FinalClip.Height / 2) - 12;
        if (y > middle + half)
            return 1;
        return y < middle - half ? -1 : 0;
    }

    private static IEnumerable<Label> Labels() => All<Label>();

    private static IEnumerable<T> All<T>()
        where T : Component => Windows().SelectMany(static window => window.Node.AllBelow<T>());

    private static IEnumerable<DebugWindow> Windows() => Scenes.Loaded.SelectMany(static scene => scene.Roots).SelectMany(static root => root.AllBelow<DebugWindow>());
}
