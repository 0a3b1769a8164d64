using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>An animation in which souls gather and turn into the hero's card. A click closes it.</summary>
public sealed class SoulGetHeroSfx : Component
{
    public Node Close;
    public HeroListHero Card;
    public Label Line;

    public void Init(LocalHeroData hero)
    {
        Card.InitHeroData(hero);
        Line.Text = Util._T(hero.BaseHeroData.BattleLine);
        Node.Active = true;
        Audio.Play("HeroArrives");
    }

    public void OnClose() => Node.Active = false;

    protected override void OnWake() => Events.Of(Close).Click.Set(OnClose);
}
