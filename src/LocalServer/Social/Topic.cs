using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Social;

/// <summary>Something that computer rulers talk about. Its lines are the texts LOC_CHATTER_NAME_1 and so on, those of a temper LOC_CHATTER_NAME_EAGER_1.</summary>
/// <param name="Facts">What fills the places in its lines, as things stand now for a ruler; null when there is nothing to say about it.</param>
internal sealed record Topic(string Name, Func<Player, string[]?> Facts)
{
    /// <summary>The keys of the lines that somebody of this temper says.</summary>
    public IEnumerable<string> Lines(Realm realm, Temper temper)
    {
        var name = temper == Temper.Dry ? Name : $"{Name}_{temper.ToString().ToUpperInvariant()}";
        for (var number = 1; ; number++)
        {
            var key = string.Create(CultureInfo.InvariantCulture, $"LOC_CHATTER_{name}_{number}");
            if (realm.Text(key) == key)
                yield break;
            yield return key;
        }
    }
}
