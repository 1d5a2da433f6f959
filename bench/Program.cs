// Ends at once with exit code 0, the sign of success.
return 0;
