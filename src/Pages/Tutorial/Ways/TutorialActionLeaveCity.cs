using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Tutorial;

/// <summary>Returns to the world view automatically. If the player is reading a page, first waits until they close it.</summary>
public sealed class TutorialActionLeaveCity : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var isThere = false;
        yield return Uncovered();
        yield return Wait.Until(static () => !IsOpen(Const.Menu.PAGE_BAG_USE_ITEM));
        Util.EnterWorld(() => isThere = true);
        yield return Wait.Until(() => isThere);
    }
}
