using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>What the camp page and the list of slots both do with batches of recruits.</summary>
internal static class Recruiting
{
    /// <summary>Soldiers are trained in units of so many.</summary>
    public const int Unit = 100;

    /// <summary>As long as the guide is in this lesson, it pays for all haste.</summary>
    private const string Lesson = "TutorialBarracks";

    public static CampBarrackData? Level => House.Barrack.Row as CampBarrackData;

    public static int Reserve => Player.Soldiers is [var reserve, ..] ? reserve : 0;

    /// <summary>False, and the player is told so, when the reserve takes no more soldiers.</summary>
    public static bool HasRoom()
    {
        if (Level is not { } level || Reserve < level.SoliderMaxLimit)
            return true;
        Tip.Say("LOC_UI_SOLIDER_MAX_LIMIT_TIP");
        return false;
    }

    public static ReqGetCampOut Call(IEnumerable<uint> slots) => new() { Type = { CampType.BarrackCamp }, Ids = { slots } };

    /// <summary>Offers to end training for gold.</summary>
    /// <param name="slots">Asked when the player has agreed: some may have finished meanwhile.</param>
    public static void OfferHaste(Component asker, int price, Func<IEnumerable<uint>> slots, Action done)
    {
        // Who doesn't pay himself needs no gold.
        if (TutorialSystem.Instance.Runs(Lesson))
            MenuHelper.Confirm(Util.Fill("LOC_GUIDE_HASTE_ASK", price), Hasten);
        else
            Good.OfferForGold(price, "LOC_UI_CAMP_CLEAR_CD_CONFIRM_BARRACKSOLDIER", Hasten);

        void Hasten()
        {
            // A request without slots would mean all of them.
            if (new ReqClearCampBarrackCD { Ids = { slots() } } is not { Ids.Count: > 0 } request)
                return;
            asker.Ask(MessageId.ReqClearCampBarrackCD, request, () =>
            {
                done();
                Audio.Play(CampSounds.Hastened);
            }, static _ => Audio.Play(CampSounds.Hastened));
        }
    }
}
