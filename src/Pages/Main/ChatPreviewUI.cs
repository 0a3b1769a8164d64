using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>The newest chat messages at the edge of the world view. A tap opens the chat.</summary>
public sealed class ChatPreviewUI : MenuPanel;
