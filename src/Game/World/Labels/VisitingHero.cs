using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>
/// A hero's name in the list beside a city's name. The name is grey if the player can't visit the hero. After the hero has taught the player, the
/// name is orange, and a countdown shows when the hero can teach again.
/// </summary>
public sealed class VisitingHero : Component
{
    public Label Name;
    public CountdownLabel Rest;

    public void Show(HeroHeroData hero)
    {
        var seconds = Util.GetHeroCdTime(hero.Class);
        var color = seconds > 0 ? "FEA03C" : "FFEEC3";
        if (!Util.IsCanVisitByClass(hero.Class))
            color = "ACACAC";
        Node.Name = $"{hero.Class}";
        Name.Text = $"[{color}]{Util._T(hero.Name1)}[-]";
        Rest.Node.Active = seconds > 0;
        if (seconds <= 0)
            return;
        Rest.Finished.Set(() => Show(hero));
        Rest.Start(seconds);
    }
}
