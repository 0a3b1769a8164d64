using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>A row in a list of troops, which can belong to any ruler. Shows the country, name, soldiers, strength and current action.</summary>
public abstract class TroopRow : Component
{
    protected const string FightingIcon = "CityWarStateIcon";
    protected const string WaitingIcon = "Rest";

    public Label UserName;
    public CommonHeroEntry[] TeamHeros;
    public Label Soldiers;
    public Label Power;
    public Label State;
    public Sprite StateIcon;
    public Sprite ForceIcon;
    public Sprite ForceTextIcon;

    public static long Sum(IEnumerable<uint> numbers) => numbers.Sum(static number => (long)number);

    /// <summary>Creates the heroes of a team from the ids and levels in a message.</summary>
    public static IReadOnlyList<LocalHeroData> HeroesOf(IEnumerable<ulong> ids, IEnumerable<uint> levels) =>
        [.. ids.Zip(levels, HeroOf).OfType<LocalHeroData>()];

    public static void ShowHeroes(CommonHeroEntry[] heads, IReadOnlyList<LocalHeroData> heroes)
    {
        for (var i = 0; i < heads.Length; i++)
        {
            heads[i].Node.Active = i < heroes.Count;
            heads[i].InitHero(heroes.ElementAtOrDefault(i));
        }
    }

    /// <summary>Shows the seal of a country on a flag in its color.</summary>
    public static void ShowBanner(uint force, Sprite flag, Sprite seal)
    {
        var row = ForceForceTable.Instance.findById((int)force);
        flag.Node.Active = row != null;
        seal.SetSprite(row?.IconSmall);
        if (row != null)
            flag.Color = Color.Parse(row.Color.AsSpan().Trim("[]"));
    }

    /// <summary>Shows the data of a troop.</summary>
    /// <param name="mark">Color code for the whole row, or an empty text.</param>
    protected void ShowTroop(string mark, string ruler, IEnumerable<uint> current, IEnumerable<uint> total, long strength)
    {
        UserName.Text = mark + Util.GetNickName(ruler);
        Soldiers.Text = $"{mark}{Sum(current)}/{Sum(total)}";
        Power.Text = mark + strength;
    }

    protected void ShowState((string TextKey, string Icon) state)
    {
        State.Text = Util._T(state.TextKey);
        StateIcon.SetSprite(state.Icon);
    }

    /// <summary>Creates a hero with the given level. Returns null if the id is 0 or unknown.</summary>
    /// <param name="id">Id of a hero card. If no card has this id, the number is used as the class id of a hero.</param>
    private static LocalHeroData? HeroOf(ulong id, uint level) =>
        id != 0 && (HeroHeroTable.Instance.findById((int)id) ?? HeroHeroTable.Instance.findByClass((int)id)) is { } card
            ? new LocalHeroData { BaseHeroData = card, HeroLevel = (int)level }
            : null;
}
