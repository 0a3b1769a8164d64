using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Stories;

/// <summary>Finds out which story is open and at which step it is.</summary>
internal static class BioPosition
{
    private const int Unknown = -1;

    /// <summary>Returns the open story and its current step, or null if no story is open.</summary>
    public static Const.GetCurBioData? Ask()
    {
        var position = new Const.GetCurBioData(true, Unknown, Unknown, Unknown);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BIO_HERO_STORY_GET_CURBIO_DATA, position);
        return position.BioId == Unknown ? null : position;
    }

    public static ReqBioStepDone Report(this Const.GetCurBioData position) =>
        Util.reqBioStepDone(position.IsHero, position.BioId, position.ChapterId, position.StepId);
}
