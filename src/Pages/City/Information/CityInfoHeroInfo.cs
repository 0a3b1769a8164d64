/*
 * Empties the hero grid, asks the server for the city's heroes and makes one copy of CloneObj for
 * each hero in the reply.
 */
using Hufu.Engine;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.City;

/// <summary>The tab with the heroes who live in a city.</summary>
public sealed class CityInfoHeroInfo : Component
{
    public Grid HeroGrid;
    public TeamInfoIcon CloneObj;
    public Node Nobody;

    private readonly List<TeamInfoIcon> heroes = [];

    public void Init(int cityId)
    {
        heroes.ShowCopies(0, CloneObj, HeroGrid);
        // Hidden until the reply arrives, so that a city still loading does not look like one
        // without heroes.
        Nobody.Active = false;
        this.Ask(MessageId.ReqCityHero, new ReqCityHero { CityId = (uint)cityId }, (CityHeroAck reply) =>
        {
            Nobody.Active = reply.CityHero.Count == 0;
            heroes.ShowCopies(reply.CityHero, CloneObj, HeroGrid, static (icon, hero) =>
            {
                icon.Init(hero.HeroId, hero.HeroLevel, 0, 0);
                icon.NameLabel.Text = hero.HeroName;
            });
        });
    }
}
