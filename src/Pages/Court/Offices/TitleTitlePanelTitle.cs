using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>A card that shows one of the country's offices, for which rulers can apply.</summary>
public sealed class TitleTitlePanelTitle : Component
{
    public OfficeEmblem Emblem;
    public Label TitleName;
    public Label? TitleNumber;
    public Label? CurWorkNumber;

    /// <summary>Shown if the player has applied for this office.</summary>
    public Node ApplyObj;

    /// <summary>Shown if the player holds this office.</summary>
    public Node ServeObj;

    public Node? EffectLight;

    public int TitleId { get; private set; }

    public void InitTitle(TitleTitleData office, RankTitlePlayer entry, CurrentTitleInfoAck? application)
    {
        Show(office, isApplied: application?.Title == entry.Title);
        TitleNumber?.Text = office.NumLimit < 1 ? OfficeTexts.NoLimit : Util.Fill("LOC_UI_FONT_TITLE_NUMBER", office.NumLimit);
        CurWorkNumber?.Node.Active = office.NumLimit > 0;
        CurWorkNumber?.Text = Util.Fill("LOC_UI_FONT_CURRENT_WORK_NUMBER", $"{Verdict.Good}{entry.PlayerNum}[-]");
    }

    public void Show(TitleTitleData? office, bool isApplied)
    {
        TitleId = office?.ID ?? 0;
        Emblem.Show(office);
        TitleName.Text = office == null ? "" : Util._T(office.TitleName);
        ServeObj.Active = office?.ID == Player.TitleId;
        SetSelectApplyActive(isApplied && office != null);
    }

    public void SetSelectApplyActive(bool isApplied)
    {
        ApplyObj.Active = isApplied && !ServeObj.Active;
        EffectLight?.Active = ApplyObj.Active;
    }
}
