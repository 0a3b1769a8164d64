using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>One kind of thing in the guild's treasury.</summary>
public sealed class GuildStock : Component
{
    public Label Number;
    public Label Today;
    public Label MaxNumber;
    public ProgressBar Share;

    /// <summary>Nothing more fits in.</summary>
    public Node MaxTips;
}
