using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup.Platform;

namespace Hufu.Game.Startup;

/// <summary>
/// Explains which permissions the game needs and requests them before anything else starts. Only used in editions that contain its pictures.
/// </summary>
public sealed class KoreanPermissionPage : Component
{
    public const string PERMISSION_KEY = "permission_first_time_key";

    private const int Asked = 123;

    private Action? agreed;

    public static bool IsNeeded => Box != null && !CheckPermission();

    private static Texture? Box => StreamingAssets.GetTexture("PermissionBox.png");

    /// <summary>Shows the page that asks for the permissions that the game needs, unless the game already has them.</summary>
    /// <param name="agreed">Called when the player has pressed the page's button, or immediately if the page isn't shown.</param>
    public static void Ask(Node parent, Action agreed)
    {
        if (!IsNeeded)
        {
            agreed();
            return;
        }

        var node = new Node("PermissionPage", parent) { Layer = Layers.Interface };
        node.Add<Panel>();
        var page = node.Add<KoreanPermissionPage>();
        page.agreed = agreed;
        page.AddPicture(StreamingAssets.GetTexture("PermissionBG.png"));
        page.AddPicture(Box);
        Events.Of(page.AddPicture(StreamingAssets.GetTexture("PermissionButton.png"))).Click.Set(page.Agree);
    }

    private static bool CheckPermission() => Preferences.Has(PERMISSION_KEY) && AskPermission.CheckPermission();

    private Image AddPicture(Texture? texture)
    {
        var picture = new Node("Picture", Node).Add<Image>();
        picture.Texture = texture;
        return picture;
    }

    private void Agree()
    {
        Node.Active = false;
        GameApp.StartCoroutine(GoOn());
    }

    private IEnumerator<Wait> GoOn()
    {
        yield return Wait.EndOfFrame;
        if (agreed is not { } goOn)
            yield break;
        agreed = null;
        AskPermission.ReqPermission();
        Preferences.Set(PERMISSION_KEY, Asked);
        goOn();
    }
}
