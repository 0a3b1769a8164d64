using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>One kind of resource in the guild's treasury.</summary>
public sealed class GuildStock : Component
{
    public Label Number;
    public Label Today;
    public Label MaxNumber;
    public ProgressBar Share;

    /// <summary>Shown if the treasury can't hold more of this resource.</summary>
    public Node MaxTips;
}
