using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Recruiting;

/// <summary>One guest at the table.</summary>
public sealed class BanquetHero : Component
{
    public HeroCard Face;

    /// <summary>Shown if the guest has joined the player or has left the banquet. <see cref="Fate"/> says which of the two has happened.</summary>
    public Node Got;

    public Label Fate;

    /// <summary>Shown if the player already has the hero: says what a second copy of the hero is used for.</summary>
    public Node Twin;

    public Node SfxNode;

    public int HeroId { get; private set; }

    public Widget Card => Node.GetOrAdd<Widget>();

    public void InitHero(BanquetHeroState state)
    {
        HeroId = state.HeroId;
        Twin.Active = !state.Got && !state.Left && Player.IsServing(state.HeroId);
        if (Util.sGenerateLocalHeroFromHero(state.HeroId) is { } hero)
            Face.Show(hero, isGray: state.Left);
        Got.Active = state.Got || state.Left;
        Fate.Text = Util._T(state.Got ? "LOC_BANQUET_JOINED" : "LOC_BANQUET_LEFT");
    }
}
