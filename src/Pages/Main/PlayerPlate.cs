/*
 * Fills the plate from the player's data and the tables for countries, cities, ranks and levels.
 * Every event that Follow hears leads to the same full Refresh, so no field is updated alone.
 * Table rows that are missing give an empty text or a placeholder instead of an error.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Main;

/// <summary>Shows the player's portrait, name, level, experience, home and rank.</summary>
public sealed class PlayerPlate : PagePart
{
    public Button PlayerButton;
    public Image PlayerHead;
    public Label PlayerName;
    public Label PlayerLevel;
    public Sprite ForceSeal;
    public Label PlayerForceName;
    public Label CampCity;
    public Label RankName;
    public ProgressBar PlayerExp;

    protected override void OnWake() => Door.Offer(PlayerButton, PAGE_PLAYER_INFO_PROPERTY);

    protected override void Follow(Following on) => on.Hear(
        [
            Player.OnPlayerNameChanged, Player.OnPlayerForceIDChanged, Player.OnPlayerIconChanged, Player.OnCampCityChanged,
            Player.OnPlayerLevelChanged, Player.OnPlayerExpChanged, Player.OnRankChanged,
        ],
        Refresh);

    /// <summary>Updates the plate, which stays hidden until the player has a name.</summary>
    protected override void Refresh()
    {
        Node.Active = Player.PlayerName.Length > 0;
        // The icon comes through a callback, by which time the image may be gone, so Alive is
        // asked before the texture is set.
        ResourceManager.getPlayerIcon(Player.PlayerIcon, icon => PlayerHead.Alive()?.Texture = icon);
        PlayerName.Text = Player.PlayerName;
        PlayerLevel.Text = Util.GetNumber(Player.PlayerLevel);
        var force = ForceForceTable.Instance.findById(Player.ForceId);
        ForceSeal.SpriteName = force?.IconSmall ?? "";
        PlayerForceName.Text = force == null ? "" : Util._T(force.Name);
        CampCity.Text = WorldCityCityTable.Instance.findById(Player.CampCityId) is { } city ? Util._T(city.LocName) : "--";
        RankName.Text = TitleRankTable.Instance.findByLevel(Player.RankId) is { } rank ? Util._T(rank.RankName) : "";
        PlayerExp.Value = LevelProgress();
    }

    /// <summary>
    /// The row of the next level holds the experience it needs: 50 of 200 gives 0.25. The cast to
    /// float keeps the fraction, and the clamp holds surplus experience at a full bar. A missing
    /// row or a need of 0 gives an empty bar, which also avoids dividing by zero.
    /// </summary>
    private static float LevelProgress()
    {
        var levels = PlayerLevelUpTable.Instance;

        // There is no level after the highest one.
        var level = levels.findByLevel(Player.PlayerLevel + 1) ?? levels.findByLevel(Player.PlayerLevel);
        return level is { Exp: > 0 } ? Math.Clamp((float)Player.PlayerExp / level.Exp, 0, 1) : 0;
    }
}
