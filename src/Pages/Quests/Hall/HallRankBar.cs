/*
 * Compares the player's contribution with the amount that the next rank needs. Refresh draws the
 * result again when the rank or the contribution changes, and OpenRanks leads on to the page of
 * ranks.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Quests;

/// <summary>Shows the player's noble rank and the contribution that they still need for the next rank. A button opens the page of ranks.</summary>
public sealed class HallRankBar : PagePart
{
    public Sprite RankIcon;
    public Label TitleValue;
    public Label ContributionValue;
    public Node ProgressStateObj;
    public Node ReadyObj;
    public ProgressBar SliderValue;
    public Button LevelUpRankBtn;

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnRankChanged, Player.OnContributionChanged], Refresh);
        // The page opens even if the request fails, but then without data about the offices.
        Door.To(LevelUpRankBtn, Const.Menu.PAGE_CITY_CITY_HALL_TITLE_RANK, () =>
            this.AskWithoutErrorBox<CurrentTitleInfoAck>(MessageId.ReqCurrentTitleInfo, null, OpenRanks, _ => OpenRanks(null)));
    }

    protected override void Refresh()
    {
        var held = TitleRankTable.Instance.findByLevel(Player.RankId);
        var next = TitleRankTable.Instance.findByLevel(Player.RankId + 1);
        // At the highest rank there is no next row, so the current rank's Exp is used. Without
        // either row the need is 0, and the bar below is full.
        var need = (next ?? held)?.Exp ?? 0;
        var isShort = Player.IsShortOfRank;
        RankIcon.SpriteName = held?.RankIcon ?? "";
        TitleValue.Text = held == null ? "" : Util._T(held.RankName);
        // With a need of 500 and a contribution of 320, the label shows 180 and the bar stands at
        // 0.64.
        ContributionValue.Text = $"{need - Player.Contribution}";
        SliderValue.Value = need > 0 ? (float)Player.Contribution / need : 1;
        ProgressStateObj.Active = LevelUpRankBtn.Disabled = isShort;
        ReadyObj.Active = next != null && !isShort;
    }

    private void OpenRanks(CurrentTitleInfoAck? offices)
    {
        CityHall.Switch(Const.Menu.PAGE_CITY_CITY_HALL_TITLE_RANK, offices);
        this.TellGuide(EVENT_CITY_CITY_HALL_QUEST_CARD_CLICK_TITLE_BUTTON);
    }
}
