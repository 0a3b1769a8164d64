using System.Globalization;

namespace Hufu.Play.Tests.Career;

/// <summary>
/// Simulates a new player who follows the tutorial and the goals, and checks the player's progress. In the first hour, the player must never wait
/// longer than three minutes for something to do. After this hour and at the end of the test, the player's level must be in the expected range.
/// </summary>
/// <remarks>The test simulates one day. To simulate more days, set the environment variable HUFU_CAREER to the number of days. If the variable is
/// set, the test also writes every action to a file. If the test simulates three weeks or more, the player must have reached level 30 and won a siege
/// by the end.</remarks>
public sealed class CareerTests(ITestOutputHelper output) : IDisposable
{
    private const string Account = "careerist";
    private const int DaysToFame = 21;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_player_who_follows_the_goals_never_waits_long_and_reaches_the_expected_level()
    {
        var wish = Environment.GetEnvironmentVariable("HUFU_CAREER");
        var days = int.Parse(wish ?? "1", CultureInfo.InvariantCulture);
        var chronicle = new Chronicle(wish == null ? null : Path.Combine(ProjectFolder.Path, ".build", "career.txt"));
        game.Start(Account);
        var career = Career.AfterGuide(game, Account, chronicle);
        Sit(TimeSpan.FromHours(1) - career.Age);
        Assert.InRange(chronicle.LongestWait, TimeSpan.Zero, TimeSpan.FromMinutes(3));
        Assert.InRange(career.Level, 7u, 10u);
        for (var day = 1; day <= days; day++)
        {
            foreach (var pause in day == 1 ? (ReadOnlySpan<int>)[4, 4] : [11, 5, 7])
            {
                career.Rest(TimeSpan.FromHours(pause));
                Sit(TimeSpan.FromMinutes(20));
            }
        }

        career.TellSums();
        var least = days < DaysToFame ? 9u : 30u;
        var most = days == 1 ? 13u : 60u;
        Assert.InRange(career.Level, least, most);
        Assert.True(career.HasGuild || days == 1, "No legion has taken him in.");
        Assert.True(career.SiegesWon > 0 || days < DaysToFame, "He has won no siege.");

        void Sit(TimeSpan length)
        {
            career.Play(length);
            output.WriteLine($"{career.Age}: {career.Summary()}");
        }
    }
}
