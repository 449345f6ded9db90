using System.Reflection;

namespace Ostrel.DebugSystem;

/// <summary>Finds every page that this program defines.</summary>
internal static class PageFinder
{
    private static readonly Assembly Library = typeof(PageFinder).Assembly;

    /// <summary>A new page of each class, in the order of their tabs.</summary>
    public static IEnumerable<DebugMenuPage> CreateAll() => FindOwnAssemblies()
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => type.IsSubclassOf(typeof(DebugMenuPage)) && !type.IsAbstract && type != typeof(ExternalPage))
        .OrderBy(type => type.GetCustomAttribute<DebugPageOrderAttribute>()?.Order ?? int.MaxValue)
        .ThenBy(type => type.Name, StringComparer.OrdinalIgnoreCase)
        .Select(Create).OfType<DebugMenuPage>();

    /// <summary>The library and all that build on it, also those of which nothing has run yet.</summary>
    private static IEnumerable<Assembly> FindOwnAssemblies()
    {
        var loaded = AppDomain.CurrentDomain.GetAssemblies().Where(BuildsOnLibrary).ToArray();
        return loaded.SelectMany(assembly => assembly.GetReferencedAssemblies()).Select(Assembly.Load)
            .Where(BuildsOnLibrary).Concat(loaded).Append(Library).Distinct();
    }

    private static bool BuildsOnLibrary(Assembly assembly) =>
        assembly.GetReferencedAssemblies().Any(reference => reference.Name == Library.GetName().Name);

    /// <summary>None when it fails: the others are there all the same.</summary>
    private static DebugMenuPage? Create(Type type)
    {
        try
        {
            var page = (DebugMenuPage)Activator.CreateInstance(type)!;
            return page.ShouldCreatePage ? page : null;
        }
        catch (Exception exception)
        {
            Debug.LogException(new InvalidOperationException($"The debug menu goes without {type.Name}", exception));
            return null;
        }
    }
}
