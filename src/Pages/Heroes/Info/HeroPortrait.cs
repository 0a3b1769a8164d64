using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Heroes;

/// <summary>
/// The large painting of a hero with their name, rank and power. A button plays one of the hero's voice lines at random. Each line is played once
/// before any is repeated.
/// </summary>
public sealed class HeroPortrait : HeroCard
{
    private const float SlideSeconds = 0.8f;
    private const float SlideWay = 70;

    private static readonly string[] occasions =
        ["APPEARANCE", "BATTLE_LOSE", "BATTLE_START", "BATTLE_WIN", "STARTUP_AWAKEN", "STARTUP_UNPARALLELED", "VS_LOSE", "VS_START", "VS_WIN"];

    /// <summary>The frame around the painting, which slides in together with it.</summary>
    public Node HeroPaintFrame;

    /// <summary>The hero's name in a brush font, written from top to bottom.</summary>
    public Label BrushName;

    public Label Exploit;
    public Node SoundButton;

    private readonly List<string> unsaid = [];
    private Vector3? home;
    private int dressedCard;

    public void Present(LocalHeroData hero, bool isAnother)
    {
        Show(hero);
        var card = hero.BaseHeroData;
        BrushName.Text = string.Join('\n', card.Name2.ToCharArray());
        Exploit.Text = HeroTexts.Power(hero);
        if (isAnother || card.ID != dressedCard)
            Util.SetDynamicCardEffect(HeroPaint.Node, dressedCard = card.ID);
        if (!isAnother)
            return;
        unsaid.Clear();
        home ??= HeroPaintFrame.LocalPosition;
        MenuHelper.AddTweenPostion(HeroPaintFrame, SlideSeconds, home.Value - Vector3.UnitX * SlideWay, home.Value);
        MenuHelper.AddTweenAlpha(HeroPaintFrame, SlideSeconds, 0.5f, 1);
    }

    protected override void OnWake() => Events.Of(SoundButton).Click.Set(Speak);

    private void Speak()
    {
        if (unsaid.Count == 0)
            unsaid.AddRange(occasions);
        var line = unsaid[Chance.Any.Next(unsaid.Count)];
        unsaid.Remove(line);
        HeroUISounds.Play(HeroData.BaseHeroData.Class, line, is3D: false);
    }
}
