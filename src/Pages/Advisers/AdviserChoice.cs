using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Advisers;

/// <summary>
/// Lets the player appoint a hero to a seat in the council of advisers. Heroes who don't serve the player yet are listed too, so that the player can
/// see who is worth recruiting.
/// </summary>
public sealed class AdviserChoice : SubPanel
{
    public Node ColliderObject;
    public Button CancelButton;
    public UIBetterWrapContent CandidateWrapContent;

    private uint seat;

    public void Open(uint wanted)
    {
        seat = wanted;
        Node.Active = true;
    }

    protected override void OnWake()
    {
        Events.Of(ColliderObject).Click.Set(() => Node.Close());
        CancelButton.Click.Set(() => Node.Close());
    }

    protected override void Refresh() => CandidateWrapContent.Show(Council.Candidates, (AdviserCandidate row, WorkAgentHeroData candidate) => row.Show(candidate, () =>
    {
        NetHelper.WorkAgentHeroSet(new WorkAgentHeroSet { Heroclass = (uint)candidate.HeroClassID, Pos = seat });
        Node.Close();
    }));
}
