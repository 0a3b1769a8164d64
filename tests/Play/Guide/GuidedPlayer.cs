using Hufu.LocalServer.Account;

namespace Hufu.Play.Tests.Guide;

/// <summary>Begins the guide where a test wants it.</summary>
internal static class GuidedPlayer
{
    public const string Account = "pupil";

    private const uint Server = 7;

    /// <summary>Enters with a ruler who has done all rows before one.</summary>
    public static FollowTheFinger BeginAt(this PlayedGame game, uint row, uint track = 1)
    {
        game.World.Arrange(realm =>
        {
            var player = realm.Accounts.Open(Account).CreateRole(Server);
            player.Get<GuideBook>().Track = track;
            GuideRows.SkipTo(player, row - 1);
        });
        game.World.Interference.Configuration["ExamineUseTutorialType"] = track;
        game.Start(Account);
        game.Enter();
        return new FollowTheFinger(game);
    }
}
