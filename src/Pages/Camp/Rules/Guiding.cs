using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Camp;

/// <summary>What the pages of the camp tell the tutorial.</summary>
internal static class Guiding
{
    public static void Tell(string name, string page = Const.Menu.PAGE_CAMP) => TutorialSystem.Instance.SendEvent(page, name, null);

    public static void Register(string name, Component? widget, string page = Const.Menu.PAGE_CAMP) => TutorialSystem.Instance.SetData(page, name, widget?.Node);
}
