using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>
/// The cards of the player's heroes. Each card has small icons of the hero's skills. A click on an icon casts the skill, or queues it if it isn't
/// ready yet.
/// </summary>
/// <remarks> A click elsewhere on the card opens a circle with the same skills. A click on a skill in the circle has the same effect as a click on
/// its icon. The player can also press the card, slide to a skill and release. </remarks>
public sealed class BattleUISkillPanel2 : Component
{
    private const int None = BattleUISkillCircle.None;
    private const float OpenSeconds = 0.15f;
    private const float ClosedScale = 0.5f;
    private const string TaughtKey = "Battle_SkillChosen";

    public Grid HeroRoot;
    public BattleUISkillHero[] Heroes;
    public BattleUISkillCircle SkillCircle;
    public BattleUISkillInfoBox SkillInfoBox;

    /// <summary>Explains how to cast skills. Shown while a skill is ready, until the player has selected a skill for the first time.</summary>
    public Node Hint;

    /// <summary>
    /// Explains how to cast or cancel. Shown while a hero's skills are open, until the player has selected a skill for the first time.
    /// </summary>
    public Node OpenHint;

    private BattleUISkillHero[] cards = [];
    private Action<string> tellGuide;
    private BattleUISkillHero? open;
    private int chosen = None;
    private MiniSkillPoint? explained;

    /// <summary>Id of the finger that the player is selecting a skill with; null if there is none.</summary>
    private int? finger;

    /// <summary>Whether the current touch has opened the circle of the hero's skills.</summary>
    private bool isOpening;

    public bool AutoSkillEnabled
    {
        get;
        set
        {
            field = value;
            foreach (var card in cards)
                card.Skills.AutoSkillEnabled = value;
        }
    }

    private bool IsLearning => !AutoSkillEnabled && Preferences.GetInt(TaughtKey) == 0;

    public void Init(IReadOnlyList<LegionControllerBase> legions, Action<string> guide)
    {
        cards = [.. Heroes.Take(legions.Count)];
        tellGuide = guide;
        for (var i = 0; i < Heroes.Length; i++)
        {
            if (Heroes[i].Node.Active = i < legions.Count)
                Heroes[i].Init(legions[i]);
        }

        HeroRoot.Reposition();
    }

    /// <summary>Returns the first skill on the cards that can be cast now.</summary>
    public MiniSkillPoint? FindReady() => cards.SelectMany(static card => card.MiniSkillPoints).FirstOrDefault(static skill => skill.IsReady);

    protected override void OnEnable()
    {
        Gestures.All.TouchStart += OnTouchStart;
        Gestures.All.Swipe += OnSwipe;
        Gestures.All.Tap += OnTap;
        Gestures.All.TouchUp += OnTouchUp;
    }

    protected override void OnDisable()
    {
        Gestures.All.TouchStart -= OnTouchStart;
        Gestures.All.Swipe -= OnSwipe;
        Gestures.All.Tap -= OnTap;
        Gestures.All.TouchUp -= OnTouchUp;
        CloseCurrentHero();
    }

    protected override void OnUpdate()
    {
        foreach (var card in cards)
        {
            if (card.DoUpdate())
                tellGuide(EVENT_BATTLE_GAME_UI_SKILL_READY);
        }

        Hint.Active = open == null && !SkillInfoBox.Node.Active && Array.Exists(cards, static card => card.ReadyEffect.Active) && IsLearning;
        if (finger == null && UiInput.Mouse is { } mouse)
            FollowMouse(mouse);
    }

    private void OnTouchStart(Gesture touch)
    {
        if (finger != null)
            return;
        var card = touch.StartWidget?.Get<BattleUISkillHero>();
        var skill = card?.FindSkillIdx(touch.Position) ?? SkillCircle.FindTouchedIdx(touch.Position);
        if (card == null && skill == None)
        {
            CloseCurrentHero();
            return;
        }

        if (isOpening = card != null && card != open)
            OpenHero(card!);
        finger = touch.Finger;
        Choose(skill);
    }

    private void OnSwipe(Gesture touch)
    {
        if (touch.Finger != finger)
            return;
        var skill = open!.FindSkillIdx(touch.Position);
        Choose(skill == None ? SkillCircle.FindButtonIdx(touch.Position) : skill);
    }

    /// <summary>
    /// Keeps the circle of skills open after a tap on a hero's card has opened it, so that the player can choose a skill with the next tap. If the
    /// tap hit one of the small skill icons on the card, the player has already chosen a skill. In this case, the circle closes.
    /// </summary>
    private void OnTap(Gesture touch)
    {
        if (touch.Finger == finger && isOpening && chosen == None)
            finger = null;
    }

    private void OnTouchUp(Gesture touch)
    {
        if (touch.Finger != finger)
            return;
        if (chosen != None)
            Preferences.Set(TaughtKey, 1);
        var isCast = chosen != None && open!.Skills.Release(chosen);
        CloseCurrentHero();
        if (isCast)
            tellGuide(EVENT_BATTLE_GAME_UI_SKILL_RELEASE);
    }

    /// <summary>Describes the skill under the mouse without selecting it.</summary>
    private void FollowMouse(Vector2 mouse)
    {
        if (open != null)
            Choose(SkillCircle.FindTouchedIdx(mouse));
        else if (UiInput.Hovered.Alive()?.Get<BattleUISkillHero>() is { } card)
            Explain(card, card.FindSkillIdx(mouse));
        else
            Explain(null, None);
    }

    private void OpenHero(BattleUISkillHero card)
    {
        CloseCurrentHero();
        Explain(null, None);
        open = card;
        OpenHint.Active = IsLearning;
        SkillCircle.Init(card.Skills.HeroSkills, card.Skills.SelectedSkillIdx);
        var circle = SkillCircle.Node;
        circle.Position = card.BigSkillCircleAnchor.Position;
        circle.LocalScale = new Vector3(ClosedScale);
        circle.Active = true;
        Tween.Scale(circle, Vector3.One, OpenSeconds).Ease(Easing.OutBack).InRealTime();
        MenuManager.Instance.WaysBack.Add(CloseCurrentHero);
    }

    private void Choose(int skill)
    {
        if (skill != chosen)
            SkillCircle.ChangeSelect(chosen = skill);
        Explain(open, skill);
    }

    private void Explain(BattleUISkillHero? card, int index)
    {
        var skill = card != null && index != None ? card.MiniSkillPoints[index] : null;
        if (skill == explained)
            return;
        explained?.IsAimedAt = false;
        explained = skill;
        explained?.IsAimedAt = true;
        SkillInfoBox.Node.Active = skill != null;
        if (skill != null)
            SkillInfoBox.Init(skill.Skill);
    }

    private void CloseCurrentHero()
    {
        MenuManager.Existing?.WaysBack.Remove(CloseCurrentHero);
        open = null;
        finger = null;
        chosen = None;
        SkillCircle.Node.Active = false;

        // Hide the description even if the mouse is still over the skill, because the player has already read it.
        SkillInfoBox.Node.Active = false;
    }
}
