namespace Ostrel;

/// <summary>Something that the phone's back key closes.</summary>
public interface IBackButtonListener
{
    void OnBackButtonPressed();
}
