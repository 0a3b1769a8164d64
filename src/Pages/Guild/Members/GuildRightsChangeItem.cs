using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>The rights of one post.</summary>
public sealed class GuildRightsChangeItem : Component
{
    public Label Name;
    public GuildrightShowGroup[] ShowGroups;
}
