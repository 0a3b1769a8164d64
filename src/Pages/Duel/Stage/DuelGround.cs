using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Duel;

/// <summary>The landscape and the two armies around a duel. Nothing in it moves.</summary>
public sealed class DuelGround : Component
{
    private const string Folder = "DuelGround/";

    public IEnumerator<Wait> Load()
    {
        var bundle = AssetBundleManager.FindBundleOf(Folder);
        yield return Wait.For(AssetBundleManager.LoadAssetBundleAsync(bundle));
        var slices = AssetBundleManager.GetAssetBundleAssetNames(bundle)
            .Where(static name => name.StartsWith(Folder, StringComparison.OrdinalIgnoreCase)).Select(ResourceManager.getResourceAsync<Model>).ToList();
        foreach (var slice in slices)
        {
            if (!slice.IsDone)
                yield return Wait.For(slice);
            var look = slice.Asset!.Place(Node).Get<MeshRenderer>()!;

            // The landscape and the armies never move, so they can use the material that is faster to draw. They also cast no shadows, because the
            // shadows of the armies would triple the time that the game needs to draw shadows.
            look.Material = Material.Still;
            look.CastsShadow = false;
        }
    }
}
