/*
 * Prepares a world in its second season, enters it as a Korean client on track 5 and follows the
 * finger to the end. The season and track are set before Start, and the Korean flag between the
 * appearance of the login page and Enter.
 */
using Hufu.Game.Platform;
using Hufu.Game.Startup;
using Hufu.Game.Tutorial;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.World;

namespace Hufu.Play.Tests.Guide;

/// <summary>Tests the start of the second season in the Korean edition: a story, and what players keep from the first season.</summary>
public sealed class SeasonTests : IDisposable
{
    private const int Track = 5;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(23)]
    public void The_opening_of_a_new_season_names_the_level_that_the_player_had_reached(uint level)
    {
        game.World.Arrange(realm =>
        {
            // Level 0 stands for a newcomer: no role is created, yet the story must still name
            // level 0.
            if (level > 0)
            {
                var ruler = realm.Accounts.Open(GuidedPlayer.Account).CreateRole(GuidedPlayer.Server);
                ruler.Get<Passage>();
                GuideRows.SkipTo(ruler);
                ruler.Record.Level = level;
            }

            realm.Get<Season>().Number = 2;
        });
        game.World.Interference.Configuration["ExamineUseTutorialType"] = Track;
        game.Start(GuidedPlayer.Account);
        game.Until(static () => LoginUI.Instance is { InfoUI.Active: true });
        PlatformSDK.Instance.SetData("IsKorea", "1");
        game.Enter();

        var player = new FollowTheFinger(game);
        var taps = 0;
        var isSummed = false;
        player.Before = _ =>
        {
            PlayedGame.Keep($"season-{level}-{taps++:00}");
            // Once seen, the line stays recorded, because later pages no longer show it. For level
            // 23 it reads "1.Ruler level 23".
            isSummed |= PlayedGame.Sees($"1.Ruler level {level}") || (PlayedGame.IsDrawn && PlayedGame.Sees($"1.君主等级 {level}"));
        };
        player.ToTheEnd();
        Assert.True(isSummed);
        Assert.Equal((5, true), (TutorialSystem.Instance.LastId, PlayerData.Instance.PlayerName.Length > 0));
    }
}
