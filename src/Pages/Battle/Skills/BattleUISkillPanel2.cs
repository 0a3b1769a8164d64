using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>
/// The cards of the player's heroes. A finger that holds one opens its circle, slides to a skill and lets go: the skill is cast, or
/// waits until it can be.
/// </summary>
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

    /// <summary>Says how skills are cast while one can be, until the player has chosen his first.</summary>
    public Node Hint;

    /// <summary>The same words above the open circle.</summary>
    public Node OpenHint;

    private BattleUISkillHero[] cards = [];
    private Action<string> tellGuide;
    private BattleUISkillHero? open;
    private int finger;
    private int chosen = None;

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

    /// <summary>The first card with a skill that can be cast now, and which way the finger slides to that from the card.</summary>
    public (BattleUISkillHero Card, Vector2 Way)? FindReady()
    {
        foreach (var card in cards)
        {
            for (var i = 0; i < card.Skills.HeroSkills.Count; i++)
            {
                if (card.Skills.HeroSkills[i].CanCast)
                    return (card, SkillCircle.Buttons[i].Node.LocalPosition.AsVector2());
            }
        }

        return null;
    }

    protected override void OnEnable()
    {
        Gestures.All.TouchStart += OnTouchStart;
        Gestures.All.Swipe += OnSwipe;
        Gestures.All.TouchUp += OnTouchUp;
    }

    protected override void OnDisable()
    {
        Gestures.All.TouchStart -= OnTouchStart;
        Gestures.All.Swipe -= OnSwipe;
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

        Hint.Active = open == null && Array.Exists(cards, static card => card.ReadyEffect.Active) && IsLearning;
    }

    private void OnTouchStart(Gesture touch)
    {
        if (open != null || touch.StartWidget?.Get<BattleUISkillHero>() is not { } card)
            return;
        open = card;
        finger = touch.Finger;
        OpenHint.Active = IsLearning;
        SkillCircle.Init(card.Skills.HeroSkills, card.Skills.SelectedSkillIdx);
        var circle = SkillCircle.Node;
        circle.Position = card.BigSkillCircleAnchor.Position;
        circle.LocalScale = new Vector3(ClosedScale);
        circle.Active = true;
        Tween.Scale(circle, Vector3.One, OpenSeconds).Ease(Easing.OutBack).InRealTime();
    }

    private void OnSwipe(Gesture touch)
    {
        if (open == null || touch.Finger != finger || SkillCircle.FindButtonIdx(touch.Position) is var button && button == chosen)
            return;
        SkillCircle.ChangeSelect(chosen = button);
        if (SkillInfoBox.Node.Active = button != None)
            SkillInfoBox.Init(SkillCircle.Buttons[button].Skill);
    }

    private void OnTouchUp(Gesture touch)
    {
        if (open == null || touch.Finger != finger)
            return;
        if (chosen != None)
            Preferences.Set(TaughtKey, 1);
        var isCast = chosen != None && open.Skills.Release(chosen);
        CloseCurrentHero();
        if (isCast)
            tellGuide(EVENT_BATTLE_GAME_UI_SKILL_RELEASE);
    }

    private void CloseCurrentHero()
    {
        open = null;
        chosen = None;
        SkillCircle.Node.Active = SkillInfoBox.Node.Active = false;
    }
}
