using System.Globalization;
using Hufu.Engine;

namespace Hufu.Game.State;

/// <summary>Whom the offers to call on heroes named when the player read them last. He hears of a change also if it came while he was away.</summary>
public static class ReadHosts
{
    /// <summary>A ruler who is begun anew may have the same numbers, but not the same beginning.</summary>
    private static string Key => $"{Player.PlayerId}_{Player.CreateTime}_QuestHosts";

    /// <summary>The class of the hero; 0 if the player has not read the offer.</summary>
    public static int Of(long quest) => Hosts().GetValueOrDefault(quest);

    /// <summary>Forgets offers that are gone.</summary>
    public static void Note(LocalQuestData offer)
    {
        var hosts = Hosts();
        hosts[offer.UID] = offer.HostClass;
        Preferences.Set(Key, string.Join(';', hosts
            .Where(static host => Player.GetQuestByUid(host.Key) != null)
            .Select(static host => string.Create(CultureInfo.InvariantCulture, $"{host.Key}:{host.Value}"))));
    }

    /// <summary>From a text like "12:34;15:2", by the number of the quest.</summary>
    private static Dictionary<long, int> Hosts()
    {
        var hosts = new Dictionary<long, int>();
        foreach (var piece in Preferences.GetText(Key).Split(';'))
        {
            if (piece.Split(':') is [var quest, var host]
                && long.TryParse(quest, CultureInfo.InvariantCulture, out var uid)
                && int.TryParse(host, CultureInfo.InvariantCulture, out var heroClass))
            {
                hosts[uid] = heroClass;
            }
        }

        return hosts;
    }
}
