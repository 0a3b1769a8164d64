using Hufu.Engine;

namespace Hufu.Pages.Common;

/// <summary>One hint: an icon and a line of text.</summary>
public sealed class HintHint : Component
{
    public Sprite HintSprite;
    public Label HintLabel;
}
