using System.Reflection;
using System.Text.Json;

namespace Ostrel;

public sealed partial class Inventory
{
    private readonly Dictionary<string, IInventoryHookHandler> _hooks = [];

    /// <summary>The items whose hooks are at work. Hooks may name each other.</summary>
    private readonly HashSet<string> _running = [];

    public bool IsHook(string itemId) => GetHookHandler(itemId) is not null;

    public IInventoryHookHandler? GetHookHandler(string itemId)
    {
        RequireId(itemId);
        return _hooks.GetValueOrDefault(itemId);
    }

    /// <summary>Lets an item's hook grant something in its place. While it does, the item itself grants
    /// nothing.</summary>
    private bool MaybeApplyHook(string itemId)
    {
        if (GetHookHandler(itemId) is not { } hook)
        {
            return false;
        }
        if (_running.Add(itemId))
        {
            try
            {
                hook.Apply(this);
            }
            finally
            {
                _running.Remove(itemId);
            }
        }
        return true;
    }

    /// <summary>Puts these hooks in the place of all earlier ones. One that cannot be used costs only itself.</summary>
    private void AddHooks(Config config)
    {
        _hooks.Clear();
        if (config.Hooks.Count == 0)
        {
            return;
        }
        var kinds = FindHookHandlers();
        foreach (var entry in config.Hooks)
        {
            if (!kinds.TryGetValue(entry.Hook, out var kind))
            {
                Debug.LogWarningFormat("No hook handler for {0}", entry.Hook);
                continue;
            }
            var handler = (IInventoryHookHandler)Activator.CreateInstance(kind)!;
            try
            {
                handler.SetHookConfig(entry);
            }
            catch (JsonException exception)
            {
                Debug.LogWarning($"{RemoteConfigKey}: the hook of {entry.ItemId} cannot be used: {exception.Message}");
                continue;
            }
            WarnOfSecond(_hooks, entry.ItemId, "hooks");
            _hooks[entry.ItemId] = handler;
        }
    }

    /// <summary>The kinds of hooks by their names.</summary>
    private static Dictionary<string, Type> FindHookHandlers() => typeof(Inventory).Assembly.GetTypes()
        .Where(type => type.IsDefined(typeof(InventoryHookHandlerAttribute), inherit: false))
        .ToDictionary(type => type.GetCustomAttribute<InventoryHookHandlerAttribute>()!.Hook);
}
