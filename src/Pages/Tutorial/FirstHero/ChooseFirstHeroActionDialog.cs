using Hufu.Game.Tutorial;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>A speech by the lord of the country that the player has joined.</summary>
public sealed class ChooseFirstHeroActionDialog : TutorialActionDialog
{
    private const int Second = 2;

    /// <summary>Which of the lord's two speeches to show.</summary>
    public int Index { get; set; }

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        var row = TutorialChooseFirstHeroTable.Instance.findByForce(Player.ForceId);
        Dialog = (Index == Second ? row?.LeaderLines2 : row?.LeaderLines1) ?? [];
        var lord = $"hero{ForceForceTable.Instance.findById(Player.ForceId)?.Leader}";
        Paint = Array.ConvertAll(Dialog, _ => lord);
    }

    protected override void DialogEnd()
    {
        Player.GetFriendshipList.Clear();
        base.DialogEnd();
    }
}
