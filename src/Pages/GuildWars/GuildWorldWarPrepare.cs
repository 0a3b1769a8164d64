using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.GuildWars;

/// <summary>A row in the list that shows from which cities the player's guild can declare a war.</summary>
public sealed class GuildWorldWarPrepare : Component
{
    private static readonly Color nobody = Color.White.WithAlpha(0.5f);
    private static readonly Color others = Color.Parse("FFEEC3");

    public Label CityName;
    public Label CityLevel;
    public Sprite CityIcon;
    public Label NumberLabel;
    public ProgressBar Progress;
    public Label Percent;
    public Label GuildName;
    public Label Occupancy;
    public Button GotoCity;
    public Button BoxButton;
    public Node CanGet;
    public Label NextTime;

    private long? nextYield;

    public int CityId { get; private set; }

    /// <param name="city">A city of the player's country.</param>
    /// <param name="preparation">The preparations of the player's guild.</param>
    /// <param name="taken">When the player last collected the city's award, as Unix time. Null if the player gets no award from this city.</param>
    internal void Show(LocalCityData city, WarPreparation preparation, long? taken)
    {
        CityId = city.BaseCityData!.ID;
        CityName.Text = Util.CityName(CityId);
        CityLevel.Text = Wording.Level(city.Level);
        CityIcon.SpriteName = ForceLook.IsCapital(city.Force, CityId) ? "WorldMap_CapitalBig" : "WorldMap_CityBig";
        CityIcon.Color = ForceLook.Tint(city.Force);
        if (city.GuildName.Length == 0)
        {
            GuildName.Text = Util._T("LOC_UI_GUILD_CITY_NO_HAVA_GUILD");
            GuildName.Color = nobody;
        }
        else
        {
            GuildName.Text = city.GuildName;
            GuildName.Color = Player.IsOwnGuild(city.Guild) ? Verdict.GoodColor : others;
        }

        Occupancy.Text = $"{preparation.Control(CityId) * 100:0.##}%";
        NumberLabel.Text = Util.Fill("LOC_UI_GUILDCITYLISTUI_HAVE_SOMETHING", preparation.Tokens(CityId));
        Percent.Text = $"{preparation.Rest(CityId)}/100";
        Progress.Value = preparation.Rest(CityId) / 100f;
        nextYield = taken + WarPrice.PauseOfYield(city);
        BoxButton.Node.Active = nextYield != null;
        ShowYield();
    }

    public void ShowYield()
    {
        if (nextYield is not { } due)
            return;
        var left = due - Util.UnixNow;
        CanGet.Active = left <= 0;
        NextTime.Node.Active = left > 0;
        BoxButton.Disabled = left > 0;
        if (left > 0)
            NextTime.SetClock((int)left);
    }
}
