/*
 * Drives one running game, which xUnit hands to the class as a fixture, so the tests share its
 * settings, pages and player data. A test sets a value, taps a node or sends an event and then
 * steps the game until the effect shows. What it switches or opens it puts back or closes, since
 * the next test starts from the state left behind.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Settings;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Pages.Main;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests the sounds of the world, and how the player moves between world, camp and city.</summary>
public sealed class WayTests(PlayedRuler game) : IClassFixture<PlayedRuler>
{
    private const string Main = PAGE_MAIN;

    [Fact]
    public void The_world_sounds_and_the_player_can_silence_it()
    {
        var settings = SettingManager.Instance;
        settings.SoundOn = false;
        settings.MusicOn = true;
        game.Until(static () => Loudness() > 0.01f);
        Assert.StartsWith(Const.BGM.BGM_WORLD, MusicPlayer.Main.Current);
        settings.MusicOn = false;
        game.Until(static () => Loudness() == 0);

        // Turn off ambient sounds, so that only the tap is heard.
        var land = Scenes.FindComponent<WorldAmbience>()!.Node;
        land.Active = false;
        settings.SoundOn = true;
        // Silence has to come first, with sound already on, so that what is measured after the tap
        // can only be the tap.
        game.Until(static () => Loudness() == 0);
        PlayedGame.Tap(PlayedGame.Find<MainMenu>(Main).MenuButton.Node);
        // Measured at once instead of awaited, so the sound must start within the tenth of a
        // second after the tap.
        Assert.True(Loudness() > 0.001f);
        settings.SoundOn = false;
        game.Until(static () => Loudness() == 0);
        land.Active = true;
        settings.SoundOn = true;
        settings.MusicOn = true;
    }

    [Fact]
    public void Borders_are_drawn_as_long_as_the_player_wants_them()
    {
        var lines = WorldForceAreaManager.Instance!.Node.Children[0];
        Assert.True(lines.Active);
        SettingManager.Instance.ForceLineOn = false;
        Assert.False(lines.Active);
        SettingManager.Instance.ForceLineOn = true;
        Assert.True(lines.Active);
    }

    [Fact]
    public void Camp_and_city_are_entered_and_left()
    {
        var places = PlayedGame.Find<PlaceButtons>(Main);
        PlayedGame.Tap(places.NewCampBtn.Node);
        game.Until(() => places.NewCampBtn.Disabled);
        Assert.True(MenuManager.Instance.isPageShowed(PAGE_CAMP));

        var arrivals = new List<string>();
        PlayerData.Instance.CurrentCityId = PlayerData.Instance.CampCityId;
        Util.EnterCity(PlayerData.Instance.CampCityId, () => arrivals.Add("city"));
        // Called without waiting for the city, so the list also shows that the two arrivals come
        // in the order of the calls.
        Util.EnterWorld(() => arrivals.Add("world"));
        game.Until(() => arrivals.Count == 2);
        Assert.Equal(["city", "world"], arrivals);
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_CAMP) || MenuManager.Instance.isPageShowed(PAGE_CITY));
        Assert.True(places.NewWorldBtn.Disabled);
    }

    [Fact]
    public void The_page_that_was_open_before_a_battle_opens_again_afterwards()
    {
        WorldMenuRestoreManager.addLastWorldUI(new LastWorldUIInfo(PAGE_SETTINGS), isClear: true);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_RESTORE_LAST_WORLD_UI);
        game.Until(static () => MenuManager.Instance.getPageState(PAGE_SETTINGS) == MenuPanel.Status.SHOW);
        var wasOpen = false;
        Util.CheckPanelUI(PAGE_SETTINGS, ref wasOpen);
        Assert.True(wasOpen);
        // The first event has used up the remembered entry, so this one must open nothing. A page
        // that stays away can't be awaited, hence the fixed number of steps.
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_RESTORE_LAST_WORLD_UI);
        PlayedGame.Step(30);
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_SETTINGS));
    }

    /// <summary>Returns the loudest sample of the next tenth of a second.</summary>
    private static float Loudness()
    {
        // Two channels of 4800 samples each, a tenth of a second at 48,000 samples per second.
        var samples = new float[2 * 4800];
        Audio.Mix(samples);
        return samples.Max(Math.Abs);
    }
}
