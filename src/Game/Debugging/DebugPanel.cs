using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Debugging;

/// <summary>
/// A small window above everything, with buttons that open other developer tools. While it is expanded, nothing else can be tapped.
/// </summary>
public sealed class DebugPanel : Component
{
    private const float ButtonHeight = 100;

    /// <summary>
    /// Minimum width and height of the expanded window. Without this limit, a window at the edge of the screen would be too small to tap its buttons.
    /// </summary>
    private const float Least = 120;

    private static readonly Vector2 small = new(200, 200);
    private static readonly Vector2 large = new(300, 800);
    private static readonly Vector2 margin = new(30, 20);

    private static DebugPanel? _Instance;

    private DebugWindow window;
    private bool isMinimal = true;

    /// <summary>Opens the window at the position where it was closed.</summary>
    public static void ShowPanel()
    {
        if (_Instance.Alive() == null)
        {
            var node = new Node("_DebugPanel");
            node.SurviveSceneLoads();
            _Instance = node.Add<DebugPanel>();
        }

        _Instance!.Node.Active = true;
    }

    public void SetMinimal(bool value)
    {
        isMinimal = value;
        window.IsModal = !value;
        window.Size = value ? small : Vector2.Max(new Vector2(Least), Vector2.Min(large, new Vector2(Screen.Width, Screen.Height) - window.Corner - margin));
    }

    protected override void OnWake() => window = Node.Add(new DebugWindow { Title = "Debug Panel", Size = small, Write = Write });

    private static void Show(string page) => MenuManager.Instance.showPage(page);

    private void Write(DebugWindow window)
    {
        if (isMinimal)
        {
            if (window.Button("展开", ButtonHeight))
                SetMinimal(false);
            return;
        }

        if (window.Button("最小化", ButtonHeight))
            SetMinimal(true);
        if (window.Button("关闭", ButtonHeight))
        {
            SetMinimal(true);
            Node.Active = false;
        }

        if (window.Button("断线重连", ButtonHeight))
            NetManager.Instance.testBreak();
        if (window.Button("控制台", ButtonHeight))
            Show(PAGE_DEBUG_GM);
        if (window.Button("国战", ButtonHeight))
            Show(PAGE_WORLD_WAR_APPLICATION);
        if (window.Button("单挑", ButtonHeight))
            Show(PAGE_CAMP_VS);
    }
}
