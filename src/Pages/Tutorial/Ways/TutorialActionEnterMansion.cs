/*
 * Relies on EnterMansion, which first leaves any building the player is in and then has them tap
 * the mansion's sign.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the city into the mansion.</summary>
public sealed class TutorialActionEnterMansion : WayStep
{
    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        HeroId = Util.GetTutorialVisitHero();
    }

    protected override IEnumerator<Wait> Guide()
    {
        // An open page isn't enough: until its show-end entry is registered too, the player is
        // guided in.
        if (IsOpen(PAGE_CITY_MANSION) && TutorialSystem.Instance.GetData(PAGE_CITY_MANSION, DATA_CITY_MANSION_SHOW_END) != null)
            yield break;
        yield return Wait.For(EnterMansion());
    }
}
