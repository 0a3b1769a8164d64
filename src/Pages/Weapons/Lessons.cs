using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Weapons;

/// <summary>What the lessons about weapons point at, and what they wait for.</summary>
internal static class Lessons
{
    public static void Point(string page, Node? thing, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            TutorialSystem.Instance.SetData(page, name, thing);
    }

    public static void Tell(string page, params ReadOnlySpan<string> happenings)
    {
        foreach (var happening in happenings)
            TutorialSystem.Instance.SendEvent(page, happening, null);
    }
}
