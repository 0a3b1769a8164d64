using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Game.Ui;

/// <summary>
/// The one way to speak to the guide, whose steps wait for moments of a page and point at its things. A page and its pieces speak in the
/// page's name; whoever is no part of it names the page.
/// </summary>
public static class Guiding
{
    private static TutorialSystem Guide => TutorialSystem.Instance;

    /// <param name="speaker">The page, or any component on it.</param>
    extension(Component speaker)
    {
        /// <param name="args">A record into which a step may write an answer.</param>
        public void TellGuide(string moment, EventArgs? args = null) => Tell(PageOf(speaker), moment, args);

        /// <summary>Lets the guide point at something on the page; at nothing any more with null.</summary>
        public void ShowGuide(string name, Node? thing) => Show(PageOf(speaker), name, thing);

        public void ShowGuide(string name, Component? thing) => Show(PageOf(speaker), name, thing?.Node);

        /// <summary>Nothing on the page can be pointed at any more.</summary>
        public void HideFromGuide() => Guide.RemoveAllDataByType(PageOf(speaker));

        /// <summary>Tells the moment, and whether a step does itself what the page would do now.</summary>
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
