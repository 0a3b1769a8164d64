using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>
/// Describes a technology: its current and next effect, the conditions, and a button that starts the study. Opened with the technology's id.
/// </summary>
public sealed class GuildTechSkillInfo : GuildPage
{
    /// <summary>Id of an item that contains coins. If the player has too few coins, the game shows where to get this item.</summary>
    private const int CoinSource = 5011;

    public Node ColliderBg;
    public Button CloseBtn;
    public GuildTechSkillItem Technology;
    public Label Description;
    public Label NowEffect;
    public Label NextEffect;
    public Label StudyTime;
    public Node NextThings;
    public GuildTechConditionItem[] Conditions;
    public Button StudyBtn;

    private int id;

    protected override void _init_()
    {
        LeaveBy(ColliderBg, CloseBtn.Node);
        StudyBtn.Click.Set(() => MenuManager.Instance.Ask(
            MessageId.GuildTechUserBuffLevelUpReq, new GuildTechUserBuffLevelUpReq { Id = id }, (TechUserBuff reply) => Guild.UpdateTechBuffInfo(reply)));
    }

    protected override void _prepare_()
    {
        id = InitialData as int? ?? 1;
        ShowAll();
    }

    protected override void Follow(Following on)
    {
        on.Hear(Guild.OnUpdateTechUserBuff, _ => ShowAll());
        on.Hear(Player.OnNormalMoneyChanged, ShowAll);
    }

    private void ShowAll()
    {
        var (data, conditions) = GuildTechSkillInfoWrapper.Of(id);
        Technology.Refresh(data);
        Description.Text = data.Description;
        NowEffect.Text = data.NowEffect;
        NextThings.Active = data.State != GuildTechSkillState.MaxLevel;
        if (!NextThings.Active)
            return;
        NextEffect.Text = data.NextEffect;
        StudyTime.Text = Util.ConvertSecondToString((int)GuildTechSkillItem.GetTotalTime(id, data.CurLevel));
        foreach (var (place, condition) in conditions.Index())
            Conditions[place].Init(condition, static () => MenuHelper.ShowGetWayMessageBoxUI(CoinSource, SourceItemType.ITEM, varType: AwardItemType.COIN));
        StudyBtn.Disabled = data.State != GuildTechSkillState.Normal || conditions.Any(static condition => !condition.Achieve);
    }
}
