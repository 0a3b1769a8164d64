using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>A message about the battle. It fades out after a few seconds, or earlier if newer messages have pushed it to the top.</summary>
public sealed class BattleUIBattleReport : Component
{
    private const float TopLimit = 190;
    private const float ShowTime = 4;
    private const float FadeOutTime = 0.2f;
    private const float DeadMarkAfter = 1;

    public Sprite Circle;
    public Image HeadIcon;
    public Node FateIcon;
    public Label Text;
    public Node DeadMark;
    public Node DeadEffect;

    /// <summary>Seconds until the message disappears; null until <see cref="StartTimer"/> is called.</summary>
    private float? left;
    private bool isDead;
    private (Vector3 From, Vector3 To, float Seconds, float Passed) slide;

    public event Action<BattleUIBattleReport>? OnFinished;

    private Panel Face => Node.Get<Panel>()!;

    /// <summary>Shows what a hero shouts when they use a skill.</summary>
    public void Init(SoldierControllerBase hero)
    {
        ShowHero(hero, HeroRing.Of(hero.Legion), isBeaten: false);
        Text.Text = Util._T(hero.Legion.HeroData.BaseHeroData!.BattleLine);
    }

    public void InitDead(SoldierControllerBase hero)
    {
        ShowHero(hero, HeroRing.Beaten, isBeaten: true);
        var key = hero.Legion.IsOwn ? "LOC_UI_BATTLEUIBATTLEREPORT_MY_HERO_BEATED" : "LOC_UI_BATTLEUIBATTLEREPORT_ENEMY_HERO_BEATED";
        Text.Text = Util.Fill(key, Util._T(hero.Legion.HeroData.BaseHeroData!.Name1));
    }

    public void InitFate(string name)
    {
        SetAsFate(true);
        Text.Text = Util.Fill("LOC_UI_BATTLE_REPORT_FATE_TEXT", name);
    }

    /// <summary>
    /// Starts the countdown until the message disappears. If the message is about a defeated hero, their portrait is crossed out now.
    /// </summary>
    public void StartTimer()
    {
        left = ShowTime + FadeOutTime;
        DeadEffect.Active = isDead;
    }

    public void SlideTo(Vector3 place, float seconds, float delay) => slide = (Node.LocalPosition, place, seconds, -delay);

    protected override void OnUpdate()
    {
        slide.Passed += Time.Delta;
        Node.LocalPosition = Vector3.Lerp(slide.From, slide.To, Math.Clamp(slide.Passed / slide.Seconds, 0, 1));
        if (left is not { } seconds)
            return;
        left = seconds = MathF.Min(seconds, Node.LocalPosition.Y > TopLimit ? FadeOutTime : seconds) - Time.Delta;
        DeadMark.Active = isDead && seconds < ShowTime + FadeOutTime - DeadMarkAfter;
        Face.Alpha = Math.Clamp(seconds / FadeOutTime, 0, 1);
        if (seconds <= 0)
            OnFinished?.Invoke(this);
    }

    private void ShowHero(SoldierControllerBase hero, string ring, bool isBeaten)
    {
        SetAsFate(false);
        Circle.SpriteName = ring;
        HeadIcon.Gray = isBeaten;
        isDead = isBeaten;
        HeadIcon.Texture = ResourceManager.getHeroIconByPaintId(hero.Legion.HeroData.BaseHeroData!.PaintID);
    }

    private void SetAsFate(bool isFate)
    {
        FateIcon.Active = isFate;
        Circle.Node.Active = HeadIcon.Node.Active = !isFate;
        DeadMark.Active = DeadEffect.Active = isDead = false;
        left = null;
        Face.Alpha = 1;
    }
}
