using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Assets;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Crafting;

/// <summary>All recipes that can be made at a craft table. Saves refer to a recipe by its name.</summary>
public sealed class WorkbenchRecipesCollection : ConfigurationAsset
{
    public required IReadOnlyList<UpgradeRecipe> recipesCollection;

    public bool FindElement(string name, [NotNullWhen(true)] out UpgradeRecipe? element)
    {
        element = null;
        foreach (var recipe in recipesCollection)
            if (element is null && recipe.name == name)
                element = recipe;
        return element is not null;
    }
}
