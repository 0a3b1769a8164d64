using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>
/// Collects trained soldiers from the barracks, and speeds up their training. Used by the camp page and by the page that lists the barracks' training
/// slots.
/// </summary>
internal static class Recruiting
{
    /// <summary>Number of soldiers in a training unit.</summary>
    public const int Unit = 100;

    /// <summary>The lesson during which speeding up the training is free.</summary>
    private const string Lesson = "TutorialBarracks";

    public static CampBarrackData? Level => House.Barrack.Row as CampBarrackData;

    public static int Reserve => Player.Soldiers is [var reserve, ..] ? reserve : 0;

    /// <summary>Returns whether the reserve can take more soldiers, and tells the player if it can't.</summary>
    public static bool HasRoom()
    {
        if (Level is not { } level || Reserve < level.SoliderMaxLimit)
            return true;
        Tip.Say("LOC_UI_SOLIDER_MAX_LIMIT_TIP");
        return false;
    }

    public static ReqGetCampOut Call(IEnumerable<uint> slots) => new() { Type = { CampType.BarrackCamp }, Ids = { slots } };

    /// <summary>Offers to finish the training at once for gold. During the tutorial's lesson about the barracks, the player pays nothing.</summary>
    /// <param name="slots">Returns the ids of the slots that are still training soldiers. Called after the player has agreed, because the training in
    /// some slots may have ended by then.</param>
    public static void OfferHaste(Component asker, int price, Func<IEnumerable<uint>> slots, Action done)
    {
        // The tutorial's lesson about the barracks lets the player finish the training early for free.
        if (TutorialSystem.Instance.Runs(Lesson))
            MenuHelper.Confirm(Util.Fill("LOC_GUIDE_HASTE_ASK", price), Hasten);
        else
            Good.OfferForGold(price, "LOC_UI_CAMP_CLEAR_CD_CONFIRM_BARRACKSOLDIER", Hasten);

        void Hasten()
        {
            // Don't send a request with an empty list: the server would finish the training in all slots of the barracks.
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
