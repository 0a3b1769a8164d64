using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Game.Ui;

/// <summary>Connects pages to the tutorial.</summary>
public static class Guiding
{
    private static TutorialSystem Guide => TutorialSystem.Instance;

    /// <param name="speaker">The page that uses the tutorial, or any component on this page.</param>
    extension(Component speaker)
    {
        /// <summary>Tells the tutorial that something has happened on the page.</summary>
        public void TellGuide(string eventName, EventArgs? args = null) => Tell(PageOf(speaker), eventName, args);

        /// <summary>Registers a part of the page, such as a button, so that the tutorial can point at it.</summary>
        /// <param name="part">Null if there is nothing to point at now.</param>
        public void ShowGuide(string name, Node? part) => Show(PageOf(speaker), name, part);

        public void ShowGuide(string name, Component? part) => Show(PageOf(speaker), name, part?.Node);

        /// <summary>Undoes all <c>ShowGuide</c> calls of the page.</summary>
        public void HideFromGuide() => Guide.RemoveAllDataByType(PageOf(speaker));

        /// <summary>
        /// Tells the tutorial about an event, such as a click on a button. Returns true if the tutorial decides what happens next. The page must then
        /// not do what it usually does.
        /// </summary>
        public bool GuideTakesOver(string eventName) => TakesOver(PageOf(speaker), eventName);
    }

    public static void Tell(string page, string eventName, EventArgs? args = null) => Guide.SendEvent(page, eventName, args);

    public static void Show(string page, string name, Node? part) => Guide.SetData(page, name, part);

    public static void Show(string page, string name, Component? part) => Show(page, name, part?.Node);

    public static bool TakesOver(string page, string eventName)
    {
        var claim = new Const.SubBuildingEnterArgs(enter: false);
        Tell(page, eventName, claim);
        return claim.enter;
    }

    private static string PageOf(Component speaker) => (speaker as MenuPanel ?? speaker.Node.GetInParents<MenuPanel>())!.PageName;
}
