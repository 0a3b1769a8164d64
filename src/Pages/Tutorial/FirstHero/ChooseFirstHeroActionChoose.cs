/*
 * Runs the choice of the first hero as one sequence in Guide: Present introduces the cards, Choose
 * lets the player open and close descriptions, and Bond plays the scene with the chosen hero. The
 * button handlers and card taps only set the fields answer and looked, and the sequence waits for
 * these to change. The index of the chosen card is reported to the server, and a refusal leads
 * back to Choose. A player who already has a hero skips all this, and both paths end in Welcome.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which three heroes introduce themselves. The player can look at each of them and then chooses one.</summary>
public class ChooseFirstHeroActionChoose : WayStep
{
    private const float Large = 1.2f;
    private const float LineSeconds = 2;
    private const string Invitation = "LOC_DIALOG_0002_0009";

    public Label ChooseDialog;
    public ChooseFirstHeroInfo Info;

    /// <summary>The place for a hero's card while the player reads the hero's description.</summary>
    public Node InfoHeroNode;
    public Node ChooseNode;
    public Node CardOutSfx;
    public Node CardInSfx;
    public Node RelationSfx;
    public Button BackButton;
    public Button ChooseButton;
    public Node InfoNode;
    public ChooseFirstHeroHero[] Heroes;

    /// <summary>
    /// The card whose description is open, or null while the player is still picking one. It stays
    /// set after the choice, because Guide reads its index and passes it to Bond.
    /// </summary>
    private ChooseFirstHeroHero? looked;
    /// <summary>
    /// Null while the player hasn't decided, false after the back button, true after the choose
    /// button.
    /// </summary>
    private bool? answer;

    /// <summary>True to play the effect for the new friendship before the hero's two lines, false to play it between them.</summary>
    protected virtual bool IsBondFirst => true;

    /// <summary>Seconds between closing the description of a hero and being able to open another one.</summary>
    protected virtual float ReturnSeconds => 0.6f;

    private static TutorialChooseFirstHeroData? Offer => TutorialChooseFirstHeroTable.Instance.findByForce(Player.ForceId);

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        BackButton.Click.Set(() => answer = false);
        ChooseButton.Click.Set(() => answer = true);
        ChooseNode.Active = InfoNode.Active = false;
        HideEffects();
    }

    public override void Hide()
    {
        base.Hide();
        ChooseNode.Active = InfoNode.Active = false;
    }

    protected override IEnumerator<Wait> Guide()
    {
        if (Player.Heroes.Count == 0)
        {
            IsPatient = true;
            ChooseNode.Active = true;
            yield return Wait.For(Present());
            do
            {
                yield return Wait.For(Choose());
                yield return Report(looked!.Index);
            }
            while (IsReportRefused);
            yield return Wait.For(Bond(looked));
            IsPatient = false;
        }
        else
        {
            yield return Report();
        }

        // Welcome reads Heroes[0], so wait until the new hero is in the player's list.
        yield return Wait.Until(static () => Player.Heroes.Count > 0);
        Welcome(Player.Heroes[0]);
    }

    /// <summary>Lets the heroes speak one after the other. Taps are ignored until all have spoken.</summary>
    private IEnumerator<Wait> Present()
    {
        var offer = Offer;
        foreach (var (place, card) in Heroes.Index())
        {
            // A comparison with null is false, so without an offer no card is shown. With two
            // heroes on offer, places 0 and 1 are shown and place 2 is hidden.
            card.Node.Active = place < offer?.Heroes.Length;
            if (place < offer?.Heroes.Length)
                card.Init(offer.Heroes[place], place);
            // The card is active but invisible until its turn to speak.
            card.Node.Get<Widget>()!.Alpha = 0;
        }

        foreach (var (place, card) in Heroes.Index().Where(static entry => entry.Item.Node.Active))
        {
            card.Node.Get<Widget>()!.Alpha = 1;
            ChooseDialog.Text = Util._T(offer!.HeroLines.ElementAtOrDefault(place) ?? "");
            Tween.Scale(card.Node, new Vector3(Large), 0.5f);
            yield return Wait.Seconds(LineSeconds);
            Tween.Scale(card.Node, Vector3.One, 0.2f);
        }
    }

    /// <summary>Shows the descriptions of the heroes that the player taps, until the player chooses one.</summary>
    private IEnumerator<Wait> Choose()
    {
        // The loop has no step of its own: a return to the cards leaves answer at false and starts
        // another round, and true ends it.
        for (answer = null; answer != true;)
        {
            ChooseDialog.Text = Util._T(Invitation);
            foreach (var card in Heroes)
                Events.Of(card).Click.Set(() => looked = card);
            yield return Wait.Until(() => looked != null);
            // Without this, a tap on another card during the description would replace looked, and
            // the wrong hero would be reported.
            foreach (var card in Heroes)
                Events.Of(card).Click.Clear();
            HeroUISounds.Play(looked!.HeroData.BaseHeroData.Class, "APPEARANCE", is3D: false);

            // Remember the place now, because ShowInfo moves the card under another parent and
            // Return has to put it back.
            var place = looked.Node.LocalPosition;
            yield return Wait.For(ShowInfo(looked));
            // Forget the answer of the previous round. If it were still false, the wait below
            // would end at once and close the description.
            answer = null;
            yield return Wait.Until(() => answer != null);
            if (answer != false)
                continue;
            yield return Wait.For(Return(looked, place));
            // Otherwise the next round would not wait for a tap and would open the same hero
            // again.
            looked = null;
        }
    }

    private IEnumerator<Wait> ShowInfo(ChooseFirstHeroHero card)
    {
        Play(CardOutSfx, card.Node.Position);
        card.Node.Active = false;
        yield return Wait.Seconds(0.3f);
        // This hides the tapped card too. Only that card is shown again further down, once it is
        // in its new place.
        foreach (var other in Heroes)
            other.Node.Active = false;
        Info.Init(card.HeroData);
        // Read the resting place before the panel is shifted. The panel starts 900 units to the
        // left and slides back to exactly this place, so repeated openings don't make it drift.
        var home = Info.Node.LocalPosition;
        ChooseDialog.Text = "";
        BackButton.Node.Active = ChooseButton.Node.Active = Info.RadarChart.Node.Active = false;
        InfoNode.Active = true;
        card.Node.SetParent(InfoHeroNode, keepWorld: true);
        card.Node.LocalPosition = default;
        card.Node.LocalScale = new Vector3(Large);
        Play(CardInSfx, card.Node.Position);
        Info.Node.LocalPosition = home - new Vector3(900, 0, 0);
        yield return Wait.Seconds(0.3f);
        card.Node.Active = true;
        Tween.Move(Info.Node, home, 0.2f, local: true);
        yield return Wait.Seconds(0.2f);
        CardOutSfx.Active = false;
        // The buttons appear last, so the player can't answer while the card and the panel are
        // still moving.
        BackButton.Node.Active = ChooseButton.Node.Active = Info.RadarChart.Node.Active = true;
    }

    private IEnumerator<Wait> Return(ChooseFirstHeroHero card, Vector3 place)
    {
        HideEffects();
        InfoNode.Active = false;
        card.Node.SetParent(ChooseNode, keepWorld: true);
        foreach (var other in Heroes)
            other.Node.Active = true;
        Tween.Move(card.Node, place, 0.3f, local: true);
        Tween.Scale(card.Node, Vector3.One, 0.3f);
        // ReturnSeconds must not be shorter than the 0.3 seconds of the movement above. Otherwise
        // a card could be tapped on its way, and Choose would remember a wrong place for it.
        yield return Wait.Seconds(ReturnSeconds);
    }

    private IEnumerator<Wait> Bond(ChooseFirstHeroHero card)
    {
        HideEffects();
        card.Node.SetParent(ChooseNode, keepWorld: true);
        InfoNode.Active = false;
        Tween.Move(card.Node, default, 0.5f, local: true);
        yield return Wait.Seconds(0.5f);
        var name = HeroTexts.Name(card.HeroData);
        // An empty key stands for the friendship effect, the others for lines of text. Either
        // order takes 4.5 seconds: two lines of 2 seconds and 0.5 seconds for the effect.
        string[] words = IsBondFirst ? ["", "LOC_DIALOG_0002_0010", "LOC_DIALOG_0002_0011"] : ["LOC_DIALOG_0002_0011", "", "LOC_DIALOG_0002_0010"];
        foreach (var key in words)
        {
            if (key.Length > 0)
                ChooseDialog.Text = Util.Fill(key, name);
            else
                Play(RelationSfx, card.Node.Position);
            yield return Wait.Seconds(key.Length > 0 ? LineSeconds : 0.5f);
        }
    }

    /// <summary>Puts the hero in the first place of the first formation, and shows their level of friendship.</summary>
    private static void Welcome(LocalHeroData hero)
    {
        Newcomers.Met(hero);
        if (Player.SelectedHero == 0)
            Player.SelectedHero = hero.BaseHeroData.ID;
        Player.ChangeFormationSetting(0, 0, hero);
        // Without a recorded friendship gain, the hints are left out, including the one about the
        // new hero.
        if (Player.GetFriendshipList is not [var gain, ..])
            return;
        var name = HeroTexts.Name(hero);
        MenuHelper.ShowHintPage(HintType.HINT_GET_HERO, Util.Fill("LOC_UI_HINT_GET_HERO", name));
        MenuHelper.ShowHintPage(HintType.HINT_FRIENDSHIP_EXP, Util.Fill("LOC_UI_HINT_FRIENDSHIP_EXP", name, gain.Exp));
        if (gain.Level > 0)
            MenuHelper.ShowHintPage(HintType.HINT_FRIENDSHIP_LEVEL, Util.Fill("LOC_UI_HINT_FRIENDSHIP_LEVEL", name, gain.Level));
        // Remove the gain that was just shown, so that it isn't announced a second time from this
        // list.
        Player.GetFriendshipList.RemoveAt(0);
    }

    private static void Play(Node effect, Vector3 place)
    {
        // Switching the effect off first makes sure that it is activated anew, even if it is still
        // on from the last time.
        effect.Active = false;
        effect.Position = place;
        effect.Active = true;
    }

    private void HideEffects() => CardOutSfx.Active = CardInSfx.Active = RelationSfx.Active = false;
}
