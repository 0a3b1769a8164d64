using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Advisers;

/// <summary>
/// Lets the player send some teams on an errand that an adviser leads, and then shows their progress. The layout is in
/// <c>content/parts/errand-plan.ui</c>.
/// </summary>
public abstract class ErrandPage : PopupPage
{
    public Node ColliderButton;
    public Button CloseButton;
    public Label TitleLabel;
    public Image Picture;
    public CommonHeroEntry Adviser;
    public Label AdviserName;
    public Label AdviserBonus;
    public Button ChangeButton;
    public Label TargetLabel;
    public Label TeamsLabel;
    public Label TermsLabel;
    public Button SendButton;
    public Button StopButton;
    public Button TakeButton;

    protected abstract WorkAgentType Type { get; }

    protected abstract IReadOnlyList<int> Teams { get; }

    protected abstract string Target { get; }

    protected virtual Texture? Painting => ErrandKind.Of(Type).Painting;

    /// <summary>The errand that the teams are on; null until a team has left.</summary>
    protected WorkAgentEvent? Errand => Council.Errands(Type).FirstOrDefault(errand => Teams.Contains((int)errand.Teamid));

    protected override void _init_()
    {
        LeaveBy(ColliderButton, CloseButton.Node);
        ChangeButton.Click.Set(() => MenuManager.Instance.showPage(PAGE_MILITARY_AGENCY_FIELD, new MenuHelper.MilitaryFieldWrapper(Type, null)));
        SendButton.Click.Set(Send);
        StopButton.Click.Set(() => ErrandRow.Stop(Errand!, Ended));
        TakeButton.Click.Set(() => ErrandRow.Take(this, Errand!));
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnFieldOneChanged, Show);
        on.Hear(Const.UIEvents.EVENT_REFRESH_FIELD_AGENT_POS, Show);
        Show();
    }

    /// <summary>Creates the request that sends one team on the errand. The caller adds the team's number and the type of the errand.</summary>
    /// <param name="seat">The council seat of the adviser who leads the errand.</param>
    protected abstract WorkAgentEventSet Plan(uint seat);

    /// <summary>Called when all teams have been sent.</summary>
    protected virtual void Sent()
    {
        Leave();
        MenuManager.Instance.hidePage(PAGE_PLAYER_RESOURCE_CHOOSE);
        Tip.Say("LOC_UI_TEAM_CHOOSE_TIP_3", Util.Listed(Teams.Select(static team => team + 1)));
    }

    /// <summary>Called when the player has stopped the errand.</summary>
    protected virtual void Ended()
    {
    }

    protected virtual void Show()
    {
        var kind = ErrandKind.Of(Type);
        var errand = Errand;
        var adviser = Util.GetAgencyData(Type);
        var isDone = errand?.Status == WorkAgentStatus.Finished;
        var hero = adviser == null ? null : Council.Likeness(adviser.HeroClassID);
        Adviser.InitHero(hero);
        AdviserName.Text = hero == null ? Util._T("LOC_ADVISER_EMPTY_SEAT") : HeroTexts.Name(hero);
        AdviserBonus.Text = adviser == null ? "" : Council.BonusOf(adviser.HeroClassID);
        TitleLabel.Text = Util._T(kind.NameKey);
        Picture.Texture = Painting;
        TargetLabel.Text = Target;
        TeamsLabel.Text = Util.Listed(Teams.Select(static team => team + 1));
        TermsLabel.Text = errand == null ? Util._T(kind.TermsKey) : ErrandRow.Progress(errand);
        // The adviser can't be changed while errands of this kind are in progress.
        ChangeButton.Node.Active = !Council.Errands(Type).Any();
        SendButton.Node.Active = errand == null;
        StopButton.Node.Active = errand != null && !isDone;
        TakeButton.Node.Active = isDone;
    }

    private void Send()
    {
        var left = Teams.Count;
        foreach (var team in Teams)
        {
            var order = Plan((uint)Util.FieldAgentPos(Type));
            order.Type = Type;
            order.Teamid = (uint)team;
            MenuManager.Instance.Ask(MessageId.WorkAgentEventSet, order, () =>
            {
                if (--left == 0)
                    Sent();
            });
        }
    }
}
