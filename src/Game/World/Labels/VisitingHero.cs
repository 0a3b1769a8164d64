using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>A hero in the list beside a city's name: grey while he doesn't receive the player, orange with the time while he rests from teaching.</summary>
public sealed class VisitingHero : Component
{
    private const int RankCondition = 0;
    private const int CityCondition = 1;

    public Label Name;
    public CountdownLabel Rest;

    public void Show(HeroHeroData hero)
    {
        var seconds = Util.GetHeroCdTime(hero.Class);
        var color = !Receives(hero.Class) ? "ACACAC" : seconds > 0 ? "FEA03C" : "FFEEC3";
        Node.Name = $"{hero.Class}";
        Name.Text = $"[{color}]{Util._T(hero.Name1)}[-]";
        Rest.Node.Active = seconds > 0;
        if (seconds <= 0)
            return;
        Rest.Finished.Set(() => Show(hero));
        Rest.Start(seconds);
    }

    private static bool Receives(int heroClass) =>
        PlayerData.Instance.IsGetHeroByClass(heroClass) != null || (HeroHeroClassTable.Instance.findById(heroClass)?.VisitCondition ?? []).All(IsMet);

    private static bool IsMet(string condition) =>
        condition.Split(';') is [var first, var second, ..] && int.TryParse(first, out var kind) && int.TryParse(second, out var value) && kind switch
        {
            RankCondition => PlayerData.Instance.RankId >= value,
            CityCondition => WorldData.Instance.Cities.GetValueOrDefault(value)?.Force == PlayerData.Instance.ForceId,
            _ => false,
        };
}
