using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Tutorial;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>The card of a hero in a mansion. Shows the friendship with the player, or the conditions for a visit.</summary>
public sealed class CityMansionHero : Component
{
    public HeroCard Face;
    public FriendshipBar Friendship;
    public Label HeroState;
    public Label SendGiftNumLabel;
    public Node SelectedFrame;
    public Node RetireNode;

    /// <summary>Shown if the player has a quest with this hero.</summary>
    public Node QuadEffect;

    public Node Shadow3;
    public Node CanVisit;
    public Node NoCanVisit;
    public Grid ConditionRoot;

    /// <summary>
    /// Shows whether the player has this hero. If so, the other conditions for a visit don't matter. If not, the player must meet them: <see
    /// cref="Condition2"/> shows the rank that the player needs, and <see cref="Condition3"/> shows the city that the player's country must hold.
    /// </summary>
    public VisitCondition Condition1;
    public VisitCondition Condition2;
    public VisitCondition Condition3;

    public Host Host { get; private set; }

    private bool IsOwned => Player.IsGetHeroByClass(Host.Class) != null;

    public void Init(int heroClass)
    {
        Host = Host.Of(heroClass);
        Face.Show(Host.Likeness());
        Friendship.Show(Host.Friendship);
        SendGiftNumLabel.Text = $"{Host.GiftsToday}/{Host.Row.GiftDailyLimit}";
        SelectedFrame.Active = false;
        RetireNode.Active = Host.Person?.State == HeroClassState.RETIRE;
        QuadEffect.Active = Host.Quests.Any();
        SetVisitState();
        RefreshCdTime();
    }

    public void RefreshCdTime() => HeroState.Text = Host.BusySeconds is > 0 and var seconds
        ? $"{Verdict.Bad}{Util._T("LOC_UI_CITYMANSIONHERO_BUSY")}{Util.ConvertSecondToCdTime(seconds, showHour: true, showSecond: true)}[-]"
        : Util._T(IsOwned ? "LOC_UI_CITYMANSIONHERO_SERVES" : "LOC_UI_CITYMANSIONHERO_NOT_BUSY");

    private void SetVisitState()
    {
        Condition1.Show(Util._T("LOC_UI_FEAST_HERO_CONDITION_HAVEHERO"), IsOwned, IsOwned ? Verdict.Good : "[F5B037]", isMarked: IsOwned);
        Condition2.Node.Active = Condition3.Node.Active = false;
        foreach (var condition in Host.Row.VisitCondition)
        {
            if (HeroVisit.Words(condition) is { } words)
                Show(HeroVisit.IsOfRank(condition) ? Condition2 : Condition3, words, condition);
        }

        ConditionRoot.Reposition();
        CanVisit.Active = Util.IsCanVisitByClass(Host.Class) || !TutorialSystem.Instance.IsCompleteNewGuide();
        NoCanVisit.Active = Shadow3.Active = !CanVisit.Active;

        void Show(VisitCondition line, string words, string condition)
        {
            var isMet = Util.IsVisitConditionMet(condition);
            var color = Verdict.Mark(isMet);
            if (IsOwned)
                color = "[ACACAC]";
            line.Show(words, isMet, color, isMarked: !IsOwned);
        }
    }
}
