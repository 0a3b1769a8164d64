/*
 * Once Listen has registered the handler, each achievement update that arrives is passed on to the
 * platform entry by entry, with no state kept in between.
 */
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Onlineproto;

namespace Hufu.Game.State;

/// <summary>Reports the player's progress in achievements to the platform.</summary>
public sealed class LocalAchievementData
{
    internal static void Listen() => Pushes.Take(MessageId.SCArchievementUpdate, OnAchievementUpdate);

    private static void OnAchievementUpdate(NetMessage message)
    {
        // Missing data counts as an empty list, so nothing is reported.
        foreach (var achievement in message.GetData<SCArchievementUpdate>()?.Archievements ?? [])
        {
            // The callback's result only selects the word in the log.
            PlatformSDK.Instance.ReportProgress(achievement.Id, achievement.Progress, isTaken =>
                Log.Info($"Report Achievement Progress {achievement.Id} {achievement.Progress} {(isTaken ? "success" : "fail")}"));
        }
    }
}
