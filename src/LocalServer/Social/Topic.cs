using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Social;

/// <summary>
/// A topic that computer players talk about in the chat. Its texts have the keys LOC_CHATTER_NAME_1, LOC_CHATTER_NAME_2 and so on. Texts that only
/// suit a speaker with a certain temper have keys like LOC_CHATTER_NAME_EAGER_1.
/// </summary>
/// <param name="Name">The part of the keys that is written as NAME above, for example SIEGE.</param>
/// <param name="Facts">Returns the values for the placeholders in the texts, or null if the computer player can't talk about this topic now.</param>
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
