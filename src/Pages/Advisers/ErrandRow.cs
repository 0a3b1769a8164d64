using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Advisers;

/// <summary>
/// A row for one kind of work that advisers can do. If an adviser is doing this work or has finished it, the row shows their progress.
/// </summary>
public sealed class ErrandRow : Component
{
    public Image Picture;
    public Sprite Icon;
    public Label Title;
    public Label State;
    public Button BeginButton;
    public Button StopButton;
    public Button TakeButton;
    public Node Selected;

    /// <param name="begin">Starts the work; null if it is started on another page.</param>
    internal void Show(ErrandKind kind, WorkAgentEvent? errand, bool isWanted, Action? begin)
    {
        var name = Util._T(kind.NameKey);
        var isDone = errand?.Status == WorkAgentStatus.Finished;
        Picture.Texture = kind.Painting;
        Icon.SpriteName = kind.Icon;
        Title.Text = errand == null || kind.Type == WorkAgentType.Quest ? name : $"{name} · {Util.Fill("LOC_ADVISER_TEAM", errand.Teamid + 1)}";
        State.Text = errand == null ? Util._T(kind.WayKey ?? kind.TermsKey) : Progress(errand);
        Selected.Active = isWanted;
        BeginButton.Node.Active = errand == null && begin != null;
        StopButton.Node.Active = errand != null && !isDone;
        TakeButton.Node.Active = isDone;
        BeginButton.Click.Set(() => begin?.Invoke());
        StopButton.Click.Set(() => Stop(errand!));
        TakeButton.Click.Set(() => Take(this, errand!));
    }

    /// <summary>Returns a text that describes the progress of an adviser's work.</summary>
    internal static string Progress(WorkAgentEvent errand) => errand switch
    {
        { Status: WorkAgentStatus.Finished } => Util._T("LOC_ADVISER_DONE"),
        { Quest: { } plan } => Util.Fill("LOC_ADVISER_QUESTS_DONE", plan.Finishgovnum + plan.Finishmilnum, plan.Govnum + plan.Milnum),
        { Gather: not null, Items.Item: [var first, ..] goods } =>
            Util.Fill("LOC_ADVISER_GATHERED", string.Join(" · ", goods.Select(static heap => $"{Util.getCommmonItemName((AwardItemType)heap.Type, (int)heap.Id)} {heap.Num}"))),
        { Border: { } plan } => Util.Fill("LOC_ADVISER_FOUGHT", Util.CityName((int)plan.Cityid), plan.Killnum, plan.Decsoldier),
        _ => Util._T("LOC_UI_COUNTRYWAR_AGENT_AGENTING"),
    };

    /// <summary>Claims the award of an errand. The award page then opens by itself.</summary>
    internal static void Take(Component asker, WorkAgentEvent errand) =>
        asker.Ask(MessageId.WorkAgentAwardReq, new WorkAgentAwardReq { Type = errand.Type, Teamid = errand.Teamid });

    internal static void Stop(WorkAgentEvent errand, Action? stopped = null) => MenuHelper.Confirm(
        Util._T(errand.Type == WorkAgentType.Quest ? "LOC_ADVISER_STOP_QUESTS" : "LOC_UI_COUNTRYWAR_AGENT_ISDETAIL"), () =>
            Util.QuickFinishAgent((int)errand.Teamid, errand.Type, stopped));
}
