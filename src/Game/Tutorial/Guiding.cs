using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Game.Ui;

/// <summary>
/// Connects pages to the guide (the tutorial). The guide's steps wait for events of a page and point at its widgets. The extension methods are called
/// on the page or on a component inside it. The other methods take the page's name instead.
/// </summary>
public static class Guiding
{
    private static TutorialSystem Guide => TutorialSystem.Instance;

    /// <param name="speaker">The page that uses the guide, or any component on this page.</param>
    extension(Component speaker)
    {
        /// <summary>Reports an event of the page to the guide.</summary>
        /// <param name="args">Data of the event. A step of the guide can also change this object to send an answer to the page.</param>
        public void TellGuide(string moment, EventArgs? args = null) => Tell(PageOf(speaker), moment, args);

        /// <summary>Registers a widget of the page under a name, so that the guide can point at the widget. Null removes the registration.</summary>
        public void ShowGuide(string name, Node? thing) => Show(PageOf(speaker), name, thing);

        public void ShowGuide(string name, Component? thing) => Show(PageOf(speaker), name, thing?.Node);

        /// <summary>Unregisters all widgets of the page, so that the guide no longer points at them.</summary>
        public void HideFromGuide() => Guide.RemoveAllDataByType(PageOf(speaker));

        /// <summary>Reports an event to the guide. Returns true if a step of the guide replaces what the page would do next.</summary>
        public bool GuideTakesOver(string moment) => TakesOver(PageOf(speaker), moment);
    }

    public static void Tell(string page, string moment, EventArgs? args = null) => Guide.SendEvent(page, moment, args);

    public static void Show(string page, string name, Node? thing) => Guide.SetData(page, name, thing);

    public static void Show(string page, string name, Component? thing) => Show(page, name, thing?.Node);

    public static bool TakesOver(string page, string moment)
    {
        var claim = new Const.SubBuildingEnterArgs(enter: false);
        Tell(page, moment, claim);
        return claim.enter;
    }

    private static string PageOf(Component speaker) => (speaker as MenuPanel ?? speaker.Node.GetInParents<MenuPanel>())!.PageName;
}
