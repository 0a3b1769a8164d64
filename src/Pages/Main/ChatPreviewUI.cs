using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>What was said last, at the edge of the world. A tap opens the chat.</summary>
public sealed class ChatPreviewUI : MenuPanel;
