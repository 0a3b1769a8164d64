/*
 * Takes the player through one challenge, which it looks up by id in Player.HeroChallengeData.
 * While Result is 0, the accept button opens the duel, battle or question page; after that, the
 * collect button asks for the award. Updates and deletions of challenges run Show again, which
 * leaves the page if its challenge is gone. Leave requests an open award first and sends the
 * figure away on closing, while Fight calls base.Leave to skip both.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.World;

/// <summary>
/// Opens when the player's figure reaches a hero who challenges the player. The player accepts the challenge here, and collects the award after it.
/// </summary>
public sealed class HeroChallengeDialogUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Button AcceptButton;
    public Button CollectButton;
    public ChallengerCard Card;

    /// <summary>
    /// Set when the award is requested, not when it arrives. It keeps Leave from asking again, and
    /// _prepare_ resets it for the next opening.
    /// </summary>
    private bool hasCollected;

    private static LocalHeroChallengeData Challenges => Player.HeroChallengeData;

    private ulong Id => ((MenuHelper.WorldHeroChallengeWrapper)InitialData!).DataUID;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        CollectButton.Click.Set(Collect);
    }

    protected override void _prepare_()
    {
        hasCollected = false;
        Show();
    }

    protected override void Follow(Following on)
    {
        on.Hear([Challenges.OnHeroChallengeUpdate, Challenges.OnHeroChallengeDel], Show);
        on.Hear<Const.QuestionAnswerResultEvent>(Const.UIEvents.EVENT_QUESTION_ANSWER_RETURN_RESULT, answer =>
        {
            // WayInto opens the question page without closing this one, so the answer can be
            // received here. It also passes the challenge's id as CheckId, by which answers to
            // other questions are told apart and ignored.
            if (answer.CheckId == Id)
                this.Ask(MessageId.ReqChallengeQuestion, new ReqChallengeQuestion { Challengeid = Id, Challengeoption = (uint)answer.Result }, static () => { });
        });
    }

    /// <summary>Closes the page and sends the player's figure to the nearest city. If the challenge is over, collects the award first.</summary>
    protected override void Leave()
    {
        if (!hasCollected && Challenges.HeroChallengeEvents.GetValueOrDefault(Id) is { Result: not 0 })
        {
            Collect();
            // The page stays open for now. It closes when the challenge disappears and Show calls
            // Leave again, or at the player's next attempt, because hasCollected is then true.
            return;
        }

        base.Leave();
        WorldManager.Player?.GotoNearestCity();
    }

    private void Collect()
    {
        hasCollected = true;
        this.Ask(MessageId.ReqChallengeResult, new ReqChallengeResult { Challengeid = Id }, static () => { });
    }

    private void Show()
    {
        if (!Challenges.HeroChallengeEvents.TryGetValue(Id, out var challenge))
        {
            Leave();
            return;
        }

        Card.Show(challenge);
        var (page, begin) = WayInto(challenge);
        // The target depends on the type of the challenge, so the button is connected here and not
        // in _init_.
        Door.To(AcceptButton, page, begin);
        AcceptButton.Node.Active = challenge.Result == 0;
        CollectButton.Node.Active = challenge.Result != 0;
    }

    /// <summary>
    /// Any type other than a duel or a battle leads to the question page.
    /// </summary>
    private (string Page, Action Begin) WayInto(LocalHeroChallengeData.EventData challenge) => (ChallengeKind)challenge.Type switch
    {
        ChallengeKind.Duel => (PAGE_VS_CHOOSE_HERO, () => Fight(() => MenuHelper.ShowVSChooseHeroPage(VSType.CHALLENGE, challenge.HeroClass, heroChallengeId: challenge.Id))),
        ChallengeKind.Battle => (PAGE_BATTLE_INFO, () => Fight(() => MenuHelper.ShowBattleUI((long)challenge.BattleId, EnterBattleType.HeroChallenge))),
        _ => (PAGE_QUESTION_ANSWER_PANEL, () => MenuManager.Instance.showPage(
            PAGE_QUESTION_ANSWER_PANEL, new MenuHelper.QuestionAnswerPanelWrapper { HeroClass = challenge.HeroClass, QaId = challenge.QaId, CheckId = challenge.Id })),
    };

    private void Fight(Action open)
    {
        base.Leave();
        open();
    }
}
