using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>A row with the rights that come with one post in the guild, such as the leader's.</summary>
public sealed class GuildRightsChangeItem : Component
{
    public Label Name;
    public GuildrightShowGroup[] ShowGroups;
}
