using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Social;

/// <summary>
/// A topic that computer players talk about in the chat. For example, the texts about the topic SIEGE have the keys LOC_CHATTER_SIEGE_1,
/// LOC_CHATTER_SIEGE_2 and so on. Texts that only suit eager speakers have the keys LOC_CHATTER_SIEGE_EAGER_1 and so on.
/// </summary>
/// <param name="Name">The topic's name in the keys of its texts, for example SIEGE.</param>
/// <param name="Facts">Returns the values for the placeholders in the texts, for example the name of a city. Returns null if the computer player
/// can't talk about this topic now.</param>
internal sealed record Topic(string Name, Func<Player, string[]?> Facts)
{
    /// <summary>Returns the text keys of the lines about this topic that suit a speaker with the given temper.</summary>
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
